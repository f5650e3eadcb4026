using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>All glyphs of a text that share a colour, placed; no colour stands for that of the style.</summary>
readonly record struct ColoredGlyphs(SKColor? Color, SKTextBlob Glyphs);
