namespace KelGameLogic.Tests;

/// <summary>A hero who does things to a creep, one effect at a time. Nobody has armour unless a test says so.</summary>
sealed class EffectBattle
{
    static readonly HeroMstData plainHero = new()
    {
        Id = 101,
        HitRadius = FInt.Half,
        ModelType = ModelType.SPEED,
        CriticalDamage = 200,
        HpGrowth = new() { BaseValue = 1000 },
        PhysicalAttackGrowth = new() { BaseValue = 100 },
        MagicAttackGrowth = new() { BaseValue = 80 },
    };

    static readonly CreepMstData plainCreep =
        new() { Id = 501, HitRadius = FInt.Half, Hp = 1000, PhysicalAttack = 100, MagicAttack = 80 };

    public EffectBattle(HeroMstData? hero = null, CreepMstData? creep = null, GameMstData? game = null)
    {
        Battle.Put(hero ?? plainHero);
        Battle.Put(creep ?? plainCreep);
        if (game != null) Battle.Put(game);
        HeroId = Battle.AddHero(new FVector(0, -2));
        CreepId = Battle.AddCreep(new FVector(0, 2));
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
