namespace Vorsk.Client;

/// <summary>Somebody who reads what is said to him, and wants to go on.</summary>
static class Reader
{
    /// <summary>Presses anywhere, or Space or Enter. What he still holds from before doesn't count.</summary>
    public static bool GoesOn(Input input)
    {
        if (input.KeyDown(Key.Space) || input.KeyDown(Key.Enter)) return true;
        var touches = input.Touches;
        for (int i = 0; i < touches.Count; i++)
            if (touches[i].Phase == TouchPhase.Began) return true;
        return false;
    }
}
