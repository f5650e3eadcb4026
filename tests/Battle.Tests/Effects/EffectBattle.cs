namespace KelGameLogic.Tests;

/// <summary>A hero who does things to a creep, one effect at a time.</summary>
sealed class EffectBattle
{
    public EffectBattle(HeroMstData? hero = null, CreepMstData? creep = null, GameMstData? game = null)
    {
        if (hero != null) Battle.Put(hero);
        if (creep != null) Battle.Put(creep);
        if (game != null) Battle.Put(game);
        HeroId = Battle.AddHero(new FVector(0, -2), hero?.Id ?? 101);
        CreepId = Battle.AddCreep(new FVector(0, 2), creep?.Id ?? 501);
        Battle.Start();
    }

    public TestBattle Battle { get; } = new();
    public uint HeroId { get; }
    public uint CreepId { get; }
    public GameState State => Battle.State;
    public UnitState Hero => State.Find<UnitState>(HeroId)!;
    public UnitState Creep => State.Find<UnitState>(CreepId)!;

    public ActionContext Context(int level = 0, uint? target = null, uint? source = null)
    {
        var command = new PlayerActionData(Battle.Data, 0, source ?? HeroId, 1, target ?? CreepId, FVector.Zero, State.Tag);
        return new(State, command) { LevelIndex = level };
    }

    /// <summary>Applies an effect after the step is computed, so its first turn comes at once.</summary>
    public void Apply(SkillEffectData effect, int level = 0, uint? target = null, uint? source = null) =>
        effect.Apply(State, Context(level, target, source));

    public void Step(int steps = 1) => Battle.Step(steps);

    /// <summary>Gives a unit a status that stays.</summary>
    public void AddStatus(UnitState unit, StatusKind kind) => unit.AddStatus(State, kind, Mark.Create(unit, 1000, null), 0);
}
