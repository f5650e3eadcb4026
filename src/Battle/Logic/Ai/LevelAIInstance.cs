namespace KelGameLogic;

/// <summary>The running script of a level. In every step it also asks whether the level is over.</summary>
public sealed partial class LevelAIInstance : AIInstance
{
    LevelData level = null!;

    [Dump("LevelData")] uint LevelId => level.Id;

    public void Init(MissionEntity mission, LevelData played)
    {
        Init(mission);
        level = played;
        Begin(level.EntryNode);
        AddMemories(level);
    }

    public override void UpdateStep(GameState state)
    {
        UpdateMemories(state);
        Walk(state, level.FinishCondition);
    }
}
