namespace Core.UI;

/// <summary>A hand over the other pages that shows the player a gesture. It takes neither touches nor the back key.</summary>
/// <remarks>Spare: for code.</remarks>
public class HandsPage : GamePage
{
    HandPointer? pointer;

    public HandPointer Pointer => pointer ??= GetInChildren<HandPointer>(inactive: true)
        ?? throw new InvalidOperationException($"{Object.Path} has no hand.");

    public override bool Back() => false;
}
