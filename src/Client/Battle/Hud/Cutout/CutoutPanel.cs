using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The layer in which a hero who uses the ultimate is seen from near. Meanwhile the battle stands still in the dark.
/// </summary>
public sealed class CutoutPanel : Component
{
    [Child] readonly SceneObject cutoutParent = null!;
    [Child] readonly Image darkenBG = null!;

    /// <summary>By its user, the last ultimate that was shown: one whose step is computed again isn't shown twice.</summary>
    readonly Dictionary<uint, uint> ultimateSkillFilter = [];
    bool isAppearing;

    /// <summary>For each shape of the window.</summary>
    public Template Cutout { get; set; } = null!;
    public Template UprightCutout { get; set; } = null!;

    public float AlphaIntensity { get; set; } = 0.5f;
    public float TweenTimeAppear { get; set; } = 0.15f;
    public float TweenTimeDisappear { get; set; } = 0.25f;

    public bool IsAnimating => cutoutParent.Children.Count > 0;

    public void Enable(bool enable) => Object.ActiveSelf = enable;

    /// <summary>Shows the ultimates that the player's heroes have begun.</summary>
    public void Follow(GameState state, uint playerId)
    {
        foreach (ref readonly var start in state.Events(LogicEventType.OnActionStart))
            if (start.Context.Command is var command && command.PlayerId == playerId
                && command.Action is { Resource: UltimateResourceData })
                AnimateUltimateSkill(command.Action, command.OwnerId, start.Context.ExeTag);
    }

    public void AnimateUltimateSkill(ActionData skill, uint ownerId, uint executionTag)
    {
        if (!Running || ultimateSkillFilter.GetValueOrDefault(ownerId) >= executionTag) return;
        ultimateSkillFilter[ownerId] = executionTag;
        var cutout = Interface.Current.IsUpright ? UprightCutout : Cutout;
        cutout.Create(cutoutParent).Get<UltimateSkillCutout>()!.Animate(skill, ownerId);
    }

    protected override void Update()
    {
        if (IsAnimating != isAppearing) Darken(IsAnimating);
    }

    protected override void Deactivated()
    {
        if (isAppearing) Darken(false);
    }

    void Darken(bool appear)
    {
        isAppearing = appear;
        if (appear) ClientManager.Instance?.Pause(isBattleFx: true);
        else ClientManager.Instance?.Resume(isBattleFx: true);
        darkenBG.Object.StopTweens();
        darkenBG.FadeTo(appear ? AlphaIntensity : 0, appear ? TweenTimeAppear : TweenTimeDisappear);
    }
}
