namespace Vorsk.Engine;

/// <summary>What happens to text that is wider than its place.</summary>
public enum TextFit
{
    /// <summary>Breaks into lines.</summary>
    Wrap,

    /// <summary>Shrinks to 80 %, then breaks into lines, and shrinks on before it tears a word; for titles and buttons.</summary>
    ShrinkThenWrap,

    /// <summary>The same, and shrinks on until two lines hold it; for names that players choose.</summary>
    TwoLines,

    /// <summary>Stays on one line at full size, as in a text field.</summary>
    None,
}
