using Svg.Skia;

namespace Vorsk.ContentBuild.Steps;

/// <summary>Turns our own coloured icons from SVG into recorded Skia drawings.</summary>
sealed class GlyphStep : IContentStep
{
    public string Output => "glyphs";
    public IReadOnlyList<string> Sources => ["icons"];

    public void Run(ContentFolders folders)
    {
        foreach (string file in Directory.EnumerateFiles(Path.Combine(folders.Source, "icons"), "*.svg"))
        {
            using var svg = new SKSvg();
            if (svg.Load(file) is not { } picture) throw new ContentException(file, 1, "not a drawing that can be read");
            using var output = File.Create(Path.Combine(folders.Output, Path.GetFileNameWithoutExtension(file) + ".skp"));
            picture.Serialize(output);
        }
    }
}
