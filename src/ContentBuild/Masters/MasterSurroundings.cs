using System.Xml.Linq;
using KelGameLogic;
using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Masters;

/// <summary>What the tables name of other content: texts and pictures, and records of the battles.</summary>
sealed record MasterSurroundings(
    HashSet<string> Texts, HashSet<string> Pictures, HashSet<long?> Battles, HashSet<int?> Actions, HashSet<int?> Creeps)
{
    /// <param name="content">The content folder.</param>
    public static MasterSurroundings Read(string content, BattleSources battles, MasterDraft draft)
    {
        var texts = Directory.EnumerateFiles(Path.Combine(content, "texts"), "*.txt").SelectMany(TextBlock.ReadAll)
            .Select(text => text.Heading[0]);
        var pictures = XDocument.Load(Path.Combine(content, "ui", "items.library.xml")).Descendants("NamedSprite")
            .Select(sprite => (string)sprite.Attribute("name")!);
        return new([.. texts, .. draft.Texts.Select(text => text.Key)], [.. pictures],
            Ids<MissionData>().Select(id => (long?)id).ToHashSet(), Ids<ActionData>().Select(id => (int?)id).ToHashSet(),
                Ids<CreepMstData>().Select(id => (int?)id).ToHashSet());

        IEnumerable<uint> Ids<T>() => battles.Records.Where(record => record.Class == typeof(T)).Select(record => record.Id);
    }
}
