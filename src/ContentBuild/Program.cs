using Vorsk.ContentBuild;
using Vorsk.ContentBuild.Steps;

if (args is not [string repository])
{
    Console.Error.WriteLine("usage: Vorsk.ContentBuild REPOSITORY");
    return 2;
}

var builder = new ContentBuilder(Path.GetFullPath(repository));
return builder.Run([
    new SoundStep(), new TextStep(), new BattleStep(), new PackagedBattleStep(), new MasterStep(), new DialogueStep(),
    new DownloadStep(), new IndexStep(),
    // Packages may still be on their way.
    new FontStep(), new IconStep(), new GlyphStep(),
]) ? 0 : 1;
