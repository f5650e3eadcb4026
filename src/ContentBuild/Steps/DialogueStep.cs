/*
 * Groups the dialogue rows of the built tables by their group number and writes one XML file for
 * each group. The tables must be built before it runs, which is why Reads names their folder. An
 * authored file is the base where there is one, and the rows are added to it by the local function
 * Line, which also looks up who speaks.
 */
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
    public IReadOnlyList<string> Sources => [Authored];
    public IReadOnlyList<string> Reads => [MasterTables.Folder];

    public void Run(ContentFolders folders)
    {
        var tables = MasterTables.Load(Path.Combine(folders.Built, MasterTables.Folder));
        foreach (var group in tables.Of<DialogueMaster>().GroupBy(static line => line.GroupId))
        {
            string name = $"dialogue_{group.Key}.xml", authored = Path.Combine(folders.Source, Authored, $"talk_{group.Key}.xml");
            // Only numbers that have rows are looked for, so an authored file without a group
            // makes no asset.
            var asset = File.Exists(authored) ? XElement.Load(authored) : new XElement("DialogueAsset");
            asset.SetAttributeValue("dialogueID", group.Key);
            // An authored picture wins; otherwise it comes from the group's first row in table
            // order, not by sequence number.
            if (asset.Attribute("picture") is null) asset.SetAttributeValue("picture", group.First().BackgroundImage);
            // The rows go after whatever the authored file already holds.
            asset.Add(group.OrderBy(static line => line.SequenceNo).Select(Line));
            asset.Save(Path.Combine(folders.Output, name));
        }

        // A row that names several speakers takes the first of NPC, enemy and hero; one that names
        // none gets "none" and model 0.
        XElement Line(DialogueMaster line)
        {
            (string Type, long? Model, string Name) who = line switch
            {
                { NpcId: { } id } => ("nPC", id, tables.Of<NpcMaster>().Find(id)!.Name),
                { EnemyId: { } id } when tables.GetEnemyMaster(id)! is var enemy => ("enemy", enemy.BundleId, enemy.Name),
                { CharacterId: { } id } when tables.GetHeroMaster(id)! is var hero => ("hero", hero.HeroBundleId, hero.Name),
                _ => ("none", 0, ""),
            };
            // Position 2 is right and anything else left.
            return new("OneDialogue",
                new XAttribute("dialoguePosition", line.CharacterPosition == 2 ? "right" : "left"),
                new XAttribute("modelType", who.Type),
                new XAttribute("modelID", who.Model ?? 0), new XAttribute("nameLocalizationKey", who.Name),
                new XAttribute("localizationKey", line.Text),
                new XAttribute("expressionType", line.ExpressionType), new XAttribute("waitPeriod", line.WaitPeriod ?? 0));
        }
    }
}
