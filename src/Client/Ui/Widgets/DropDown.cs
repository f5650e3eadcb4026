namespace Vorsk.Client;

/// <summary>Shows the present choice; a press unfolds all of them, and the next one chooses or closes.</summary>
public sealed class DropDown : InterfaceComponent
{
    [Child] readonly Label choice = null!;
    [Child] readonly SceneObject menu = null!;
    [Child("Menu/Options")] readonly UIListHandler options = null!;
    IReadOnlyList<string> texts = [];

    /// <summary>The player has chosen another one.</summary>
    public event Action<int>? Changed;

    public int Selected { get; private set; } = -1;

    public bool IsOpen => menu.ActiveSelf;

    /// <param name="selected">Shown at first; nobody is told.</param>
    public void SetOptions(IReadOnlyList<string> choices, int selected)
    {
        texts = choices;
        Show(selected);
    }

    public void Toggle()
    {
        menu.ActiveSelf = !IsOpen;
        if (!IsOpen) return;
        this.Play(UISoundType.Common_PanelExpand);
        options.UpdateData([.. texts.Select((text, index) => new DropDownOption(this, index, text))]);
    }

    internal void Choose(int index)
    {
        Toggle();
        if (index == Selected) return;
        Show(index);
        Changed?.Invoke(index);
    }

    protected override void Deactivated() => menu.ActiveSelf = false;

    void Show(int index)
    {
        Selected = index;
        choice.Text = index >= 0 && index < texts.Count ? texts[index] : "";
    }
}

sealed record DropDownOption(DropDown Owner, int Index, string Text);

sealed class DropDownItem : ListItem<DropDownOption>
{
    [Child] readonly Label text = null!;
    [Child] readonly SceneObject mark = null!;

    public void OnChoose() => Entry.Owner.Choose(Entry.Index);

    protected override void Show(DropDownOption option)
    {
        Object.Name = text.Text = option.Text;
        mark.ActiveSelf = option.Index == option.Owner.Selected;
    }
}
