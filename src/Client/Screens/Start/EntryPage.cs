namespace Core.UI;

/// <summary>
/// A page that the player leaves by Enter, once he has ticked that he read the terms. Without terms there is nothing to tick.
/// </summary>
public abstract class EntryPage : GamePage
{
    [Child] readonly Toggle toggleReadTerms = null!;
    [Child] readonly Button buttonTerms = null!;
    [Child] readonly Button enterButton = null!;

    public virtual bool IsValidForSubmit => !HasTerms || toggleReadTerms.IsOn;

    static bool HasTerms => App.Config.UrlTermsOfUse.Length > 0;

    public void EnableEnterButton(bool enable) => enterButton.Interactable = enable;

    /// <summary>Something was filled in or taken back.</summary>
    public void OnChanged() => EnableEnterButton(IsValidForSubmit);

    public void OnTermsOfUseClick() => EventSystem.Instance?.Broadcast(ConstEvents.NameEntry_TermsOfUseClick, this);

    public void OnEnterClick()
    {
        if (IsValidForSubmit) EventSystem.Instance?.Broadcast(ConstEvents.NameEntry_EnterClick, this);
    }

    /// <summary>The game goes on only by Enter.</summary>
    public override bool Back() => false;

    protected override void Enter(object? kept)
    {
        toggleReadTerms.Object.ActiveSelf = buttonTerms.Object.ActiveSelf = HasTerms;
        toggleReadTerms.Changed += _ => OnChanged();
        OnChanged();
    }
}
