using System.Globalization;
using System.Text;

namespace Vorsk.Engine;

/// <summary>The faces that a text of one weight and language tries, in order.</summary>
sealed class FontChain(IReadOnlyList<FontFace> faces, Lazy<RareFaces> rare)
{
    /// <summary>The face that lines are measured by, whatever scripts they hold.</summary>
    public FontFace Main => faces[0];

    /// <summary>
    /// The face for a character. Marks stay with the letter before them, or they would not be placed upon it. A character
    /// that no face has is drawn as the main face's box.
    /// </summary>
    public FontFace For(Rune character, FontFace previous)
    {
        if (Rune.IsControl(character)) return previous;
        if (IsMark(character) && previous.Has(character.Value)) return previous;
        foreach (var face in faces)
            if (face.Has(character.Value)) return face;
        return rare.Value.For(character.Value) ?? (IsMark(character) ? previous : Main);
    }

    static bool IsMark(Rune character) => IsSkinColor(character) || Rune.GetUnicodeCategory(character)
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.Format;

    /// <summary>Of the emoji before it.</summary>
    static bool IsSkinColor(Rune character) => character.Value is >= 0x1F3FB and <= 0x1F3FF;
}
