namespace Vorsk.Client;

/// <summary>A hero's card in the roster. Whatever way it is dragged, the list moves.</summary>
public sealed class IconDraggable : ListItem<RosterEntry>
{
    const float Dimmed = 0.4f;

    [Child] readonly HeroPortrait portrait = null!;
    [Child("Portrait/Chosen")] readonly SceneObject chosen = null!;
    [Child] readonly SceneObject lockIcon = null!;
    [Child] readonly SceneObject notification = null!;
    [Child] readonly ShardBar shardBar = null!;
    [Child] readonly Animator glow = null!;
    TeamManagementUI team = null!;

    public long ModelId => Entry.Id;

    public void OnPress() => team.OnCharacterPressed(this);

    /// <param name="isChosen">Its frame is lit.</param>
    /// <param name="isAside">Another one is being placed.</param>
    public void Mark(bool isChosen, bool isAside)
    {
        chosen.ActiveSelf = isChosen;
        Get<CanvasGroup>()!.Alpha = isAside ? Dimmed : 1;
    }

    protected override void Created() => team = GetInParents<TeamManagementUI>()!;

    protected override void Show(RosterEntry entry)
    {
        Object.Name = $"Hero{entry.Id}";
        if (entry.Owned is { } hero) portrait.Show(entry.Hero, (int)hero.Rank, (int)hero.Level);
        else portrait.ShowMissing(entry.Hero);
        lockIcon.ActiveSelf = entry.Owned is null;
        notification.ActiveSelf = entry.IsReady;
        glow.Object.ActiveSelf = entry.CanRecruit;
        shardBar.Show(entry.Hero, entry.Shards, entry.Needed);
    }
}
