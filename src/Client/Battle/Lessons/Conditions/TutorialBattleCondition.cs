using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Whether something has happened in the battle that the player should hear of. It only looks at the battle.</summary>
[Authored]
public abstract class TutorialBattleCondition
{
    /// <summary>What must have held before this one can.</summary>
    public TutorialBattleCondition? PreCondition { get; set; }

    /// <summary>The step in which it held last; 0 for never.</summary>
    [NotAuthored] public uint TriggeredAtTag { get; protected set; }

    public virtual bool AlreadyTriggered => TriggeredAtTag != 0;

    /// <param name="tag">The step that it is asked about. It can hold in a later one again.</param>
    public virtual bool IsConditionTriggered(uint tag) => PreCondition is null or { AlreadyTriggered: true };

    /// <param name="resetTutorialBattleNo">Which battle begins; some forget what they know for one of them only.</param>
    public virtual void Reset(uint resetTutorialBattleNo) => TriggeredAtTag = 0;

    protected bool Trigger(uint tag)
    {
        TriggeredAtTag = tag;
        return true;
    }

    protected static GameState? StateAt(uint tag) => ClientManager.Instance?.GameLogic?.FindState(tag);

    /// <param name="heroId">0 for the hero that the player steers.</param>
    protected static HeroState? HeroAt(uint heroId, uint tag) =>
        StateAt(tag) is not { } state ? null : heroId == 0 ? state.OwnHero() : state.Find<HeroState>(heroId);
}
