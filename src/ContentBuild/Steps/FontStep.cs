namespace Vorsk.ContentBuild.Steps;

/// <summary>Unpacks the typefaces that the list of faces names into plain font files.</summary>
sealed class FontStep : IContentStep
{
    const string List = "fonts/faces.txt";

    public string Output => "fonts";
    public IReadOnlyList<string> Sources => [List, "packages"];

    public void Run(ContentFolders folders)
    {
        string list = Path.Combine(folders.Source, List);
        int line = 0;
        foreach (string text in File.ReadLines(list))
        {
            line++;
            if (text.StartsWith('#') || text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var face, .. var rest]) continue;
            string[] name = face.Split('/');
            if (name.Length != 2) throw new ContentException(list, line, $"'{face}' is not of the form package/script");
            foreach (string weight in rest.Where(word => char.IsAsciiDigit(word[0])))
            {
                string woff = folders.Package($"@fontsource/{name[0]}/files/{name[0]}-{name[1]}-{weight}-normal.woff");
                if (!File.Exists(woff)) throw new ContentException(list, line, $"the package has no '{face}' of weight {weight}");
                File.WriteAllBytes(Path.Combine(folders.Output, $"{name[0]}-{name[1]}-{weight}.ttf"), Woff.ToSfnt(File.ReadAllBytes(woff)));
            }
        }
    }
}
