namespace Vorsk.Client;

/// <summary>Charges as pieces in the world. The piece of a charge that was just used lights up for a moment.</summary>
public sealed class MovementBar3D : Component
{
    const float FlashSeconds = 0.2f;
    const uint Most = 3;
    uint currentMove = Most;

    /// <summary>One piece for each charge.</summary>
    public List<SceneObject> MovementCharges { get; set; } = [];
    public List<SceneObject> MovementUseCharges { get; set; } = [];

    public void SetCurrentCharges(uint current)
    {
        if (current > Most || current == currentMove) return;
        if (current < currentMove && currentMove <= MovementUseCharges.Count) Flash(MovementUseCharges[(int)currentMove - 1]);
        currentMove = current;
        for (int i = 0; i < MovementCharges.Count; i++) MovementCharges[i].ActiveSelf = current > i;
    }

    static void Flash(SceneObject piece)
    {
        piece.ActiveSelf = true;
        piece.After(FlashSeconds, () => piece.ActiveSelf = false);
    }
}
