namespace KelGameLogic;

/// <summary>The record of an effect that changes stats of a unit for some time.</summary>
public abstract class StatEffectData : SkillEffectData
{
    protected StatEffectData() => AllowDuplicate = true;

    /// <summary>The effect is for the unit that the hit comes from.</summary>
    [StorageKey("cast_on_self")] public bool CastOnSelf { get; init; }

    /// <summary>
    /// The change is settled when the effect is applied, and counts at once for all who haven't read the stat in that step.
    /// Otherwise it is asked for anew in each turn of the effect, and counts from the first one on.
    /// </summary>
    public virtual bool IsSettledAtStart => false;

    /// <summary>How many steps the effect lasts, as the client shows it.</summary>
    public abstract uint GetDuration(int levelIndex);

    /// <summary>How many turns the effect has before it ends.</summary>
    public virtual uint GetTurns(int levelIndex) => GetDuration(levelIndex);

    public abstract StatChange GetChange(GameState state, StatEffect effect);

    /// <summary>What an ended effect still does until its last step is over.</summary>
    public virtual StatChange GetLastChange(StatEffect effect) => StatChange.None;

    /// <summary>Takes in a second application where the record allows no two effects side by side.</summary>
    public virtual void Merge(StatEffect present, StatEffect newcomer) { }

    /// <summary>For effects that end in the turn of their last step, so that they count one step less.</summary>
    protected static uint AllButLast(uint steps) => Math.Max(1, steps) - 1;

    protected override uint GetBearerId(in ActionContext context) => CastOnSelf ? context.SourceId : context.TargetId;

    protected virtual bool Affects(UnitState unit, int levelIndex) => true;

    /// <summary>Each stat that changes gets an effect of its own.</summary>
    protected abstract bool Changes(UnitStat stat, int levelIndex);

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(GetBearerId(context)) is not UnitState unit || !Affects(unit, context.LevelIndex)) return;
        for (UnitStat stat = 0; stat < UnitStat.Count; stat++)
        {
            if (!Changes(stat, context.LevelIndex)) continue;
            var effect = state.Pool.Take<StatEffect>();
            effect.Init(state, unit.Entity, context, this, stat);
            unit.Stats.Add(state, stat, effect);
        }
    }
}
