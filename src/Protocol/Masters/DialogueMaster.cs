namespace Tamrel.Vorsk.GameData.Model;

/// <summary>A line that somebody says: a hero, a foe or somebody else.</summary>
public sealed record DialogueMaster
{
    public long GroupId { get; set; }
    public int ModeId { get; set; }
    public int WorldId { get; set; }
    public int GroupNo { get; set; }
    public int SequenceNo { get; set; }
    public int? CharacterPosition { get; set; }
    public long? CharacterId { get; set; }
    public long? NpcId { get; set; }
    public long? EnemyId { get; set; }
    public int? WaitPeriod { get; set; }
    public string Text { get; set; } = "";
    public string ExpressionType { get; set; } = "";
    public string BackgroundImage { get; set; } = "";
    public string Audio { get; set; } = "";
}

/// <summary>A foe as the screens show him.</summary>
public sealed record EnemyMaster
{
    public long Id { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int Type { get; set; }
    public int? BundleId { get; set; }
}

/// <summary>Somebody who only talks.</summary>
public sealed record NpcMaster
{
    public long Id { get; set; }
    public string Name { get; set; } = "";
    public string BundleId { get; set; } = "";
}
