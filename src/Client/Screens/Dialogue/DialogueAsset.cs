namespace Vorsk.Client;

/// <summary>Something that is said, line by line.</summary>
public sealed class DialogueAsset : Asset
{
    const string Folder = "dialogues";

    public ulong DialogueID { get; set; }
    public List<OneDialogue> DialogueList { get; set; } = [];

    /// <summary>The land behind those who talk, as the world map names its pictures.</summary>
    public string Picture { get; set; } = "";

    /// <summary>Stands in front of the picture, among those who talk.</summary>
    public Template? BackgroundTemplate { get; set; }

    /// <summary>What the camera tells between the lines.</summary>
    public Template? TimelineTemplate { get; set; }
    public SoundClip? BGMClip { get; set; }

    /// <summary>Null if nobody says anything under this id.</summary>
    public static DialogueAsset? Find(long id)
    {
        var templates = Scene.Current.Templates;
        string name = $"dialogue_{id}";
        // They are built from tables, and lie apart until the game is published.
        if (templates.Find(name) is null && ContentFolder.Find(Folder) is { } built) templates.Add(built);
        return templates.Find(name) is null ? null : templates.Load<DialogueAsset>(name);
    }
}

public enum DialoguePosition { Left, Right }

/// <summary>Whose model it is. The ids of different kinds can be the same.</summary>
public enum DialogueModelType { None, NPC, Enemy, Hero }

public enum DialogueCutsceneTrigger : byte { PureDialogue, CutsceneDialogue }

/// <summary>A line, or a time for the camera.</summary>
[Authored]
public sealed class OneDialogue
{
    public DialoguePosition DialoguePosition { get; set; }
    public DialogueModelType ModelType { get; set; }

    /// <summary>After the line, the camera goes on.</summary>
    public DialogueCutsceneTrigger DialogueCutscene { get; set; }

    /// <summary>Milliseconds for the camera; 0 for a line.</summary>
    public int WaitPeriod { get; set; }
    public string LocalizationKey { get; set; } = "";

    /// <summary>The mood of the speaker: the name of a move.</summary>
    public string ExpressionType { get; set; } = "";
    public uint ModelID { get; set; }
    public string NameLocalizationKey { get; set; } = "";

    /// <summary>Empty for a voice without a figure.</summary>
    public string BundleName => ModelType switch
    {
        DialogueModelType.NPC => BundleNameUtil.GetNpcAssetName(ModelID),
        DialogueModelType.Enemy => BundleNameUtil.GetCreepAssetName(ModelID),
        DialogueModelType.Hero => BundleNameUtil.GetHeroAssetName(ModelID),
        _ => "",
    };
}
