using System.Text.Json;
using System.Xml.Linq;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Steps;

/// <summary>
/// Makes an asset from each group of lines, which the game plays without the tables. A file of the same number in the folder
/// "talks" adds what rows can't say, such as music and what the camera tells first.
/// </summary>
sealed class DialogueStep : IContentStep
{
    const string Authored = "talks";

    public string Output => "dialogues";
    public IReadOnlyList<string> Sources => ["masters", Authored];

    public void Run(ContentFolders folders)
    {
        string masters = Path.Combine(folders.Built, MasterTables.Folder);
        var heroes = Read<HeroMaster>(masters).ToDictionary(static hero => hero.Id);
        var enemies = Read<EnemyMaster>(masters).ToDictionary(static enemy => enemy.Id);
        var npcs = Read<NpcMaster>(masters).ToDictionary(static npc => npc.Id);
        foreach (var group in Read<DialogueMaster>(masters).GroupBy(static line => line.GroupId))
        {
            string name = $"dialogue_{group.Key}.xml", authored = Path.Combine(folders.Source, Authored, $"talk_{group.Key}.xml");
            var asset = File.Exists(authored) ? XElement.Load(authored) : new XElement("DialogueAsset");
            asset.SetAttributeValue("dialogueID", group.Key);
            if (asset.Attribute("picture") is null) asset.SetAttributeValue("picture", group.First().BackgroundImage);
            asset.Add(group.OrderBy(static line => line.SequenceNo).Select(Line));
            asset.Save(Path.Combine(folders.Output, name));
        }

        XElement Line(DialogueMaster line)
        {
            (string Type, long? Model, string Name) who = line switch
            {
                { NpcId: { } npc } => ("nPC", npc, npcs[npc].Name),
                { EnemyId: { } enemy } => ("enemy", enemies[enemy].BundleId, enemies[enemy].Name),
                { CharacterId: { } hero } => ("hero", heroes[hero].HeroBundleId, heroes[hero].Name),
                _ => ("none", 0, ""),
            };
            return new("OneDialogue",
                new XAttribute("dialoguePosition", line.CharacterPosition == 2 ? "right" : "left"),
                new XAttribute("modelType", who.Type),
                new XAttribute("modelID", who.Model ?? 0), new XAttribute("nameLocalizationKey", who.Name),
                new XAttribute("localizationKey", line.Text),
                new XAttribute("expressionType", line.ExpressionType), new XAttribute("waitPeriod", line.WaitPeriod ?? 0));
        }
    }

    static List<T> Read<T>(string masters) =>
        JsonSerializer.Deserialize<List<T>>(File.ReadAllBytes(Path.Combine(masters, typeof(T).Name + ".json")),
            MasterJson.Default.Options) ?? [];
}
