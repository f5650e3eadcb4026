using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The card of the ultimate: a ring that fills as the hero fights, and lights up when the skill is ready.</summary>
[Needs(typeof(OffLook))]
public sealed class UltimateSkillUIHandler : ActiveSkillUIHandler
{
    const float ResetDuration = 0.25f;

    [Child] readonly Image fillImage = null!;
    [Child] readonly SceneObject glow = null!;
    Color usualColor;
    float currentFillAmount;
    bool isAvailable, isActive;

    /// <summary>A smaller change of the charge isn't shown.</summary>
    public float MinChange { get; set; } = 0.015f;
    public float IncrementDuration { get; set; } = 0.35f;
    public SoundClip? ActivateUltimateAudio { get; set; }

    /// <summary>Of the ring for a moment, whenever it grows.</summary>
    public Color IncrementColor { get; set; } = Color.White;

    public override bool IsAvailable => isAvailable;

    protected override void Created() => usualColor = fillImage.Color;

    public override void UpdatePerFrame(ActionResource? resource, HeroState hero, GameState state, float percent)
    {
        if (resource is not UltimateResource ultimate) return;
        bool isFull = !ultimate.IsBlocking(state);
        bool canAct = CanAct(hero);
        isAvailable = canAct && isFull;
        IsCoolingDown = !isFull;
        Fill(ultimate.Charge.ToFloat());
        Get<OffLook>()!.Show(!canAct, state.Tag);
        if (!isFull) isActive = false;
        else if (isAvailable && !isActive) Activate();
        glow.ActiveSelf = isActive && canAct;
    }

    void Fill(float charge)
    {
        float change = charge - currentFillAmount;
        if (change == 0 || MathF.Abs(change) < MinChange && charge is > 0 and < 1) return;
        currentFillAmount = charge;
        Object.StopTweens();
        bool grows = change > 0;
        float from = fillImage.FillAmount;
        var color = grows ? IncrementColor : usualColor;
        Object.Tween(0, 1, grows ? IncrementDuration : ResetDuration, way =>
        {
            fillImage.FillAmount = float.Lerp(from, charge, way);
            fillImage.Color = Color.Lerp(color, usualColor, way);
        }).With(Ease.OutCubic);
    }

    void Activate()
    {
        isActive = true;
        if (ActivateUltimateAudio is { } sound) AudioManager.Instance.PlayEffect(sound);
        BattleInputManager.Instance?.Announce(ConstEvents.BattleInputManager_SkillReady, BattleUIType.SkillsUltimate, this,
            BattleInputManager.ULTI_BUTTON_INDEX, true);
    }
}
