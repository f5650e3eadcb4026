namespace Vorsk.Client;

/// <summary>Tells the screen when something is typed into this field, so that it keeps the field in sight.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(TextField))]
public sealed class InputfieldFocused : InterfaceComponent
{
    InputfieldSlideScreen? slideScreen;
    TextField inputField = null!;

    protected override void Created() => (slideScreen, inputField) = (GetInParents<InputfieldSlideScreen>(), Get<TextField>()!);

    protected override void Update()
    {
        if (slideScreen is not null && inputField.Focused) slideScreen.Field = Rect;
    }
}
