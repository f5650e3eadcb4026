namespace KelGameLogic.Tests;

/// <summary>
/// A hero (h) in the middle looks up, a second one (b) waits on the bench, and creeps stand around. Hits are written down
/// in their order: "own c" means that creep c has received the effect with the name "own", "own (0,3)" that the ground has.
/// </summary>
sealed class HitBoard
{
    readonly List<string> notes = [];
    readonly Dictionary<uint, char> names = [];
    readonly uint hero;

    /// <param name="foes">They are called c, d, e ...</param>
    public HitBoard(params (int X, int Y)[] foes)
    {
        Battle.Put(new GameMstData { Id = 1, MainTargetDegree = 30 });
        hero = Battle.AddHero(FVector.Zero);
        names.Add(hero, 'h');
        names.Add(Battle.AddHero(), 'b');
        foreach (var (x, y) in foes) names.Add(Battle.AddCreep(new FVector(x, y)), (char)('c' + names.Count - 2));
        Battle.Start();
    }

    public TestBattle Battle { get; } = new();
    public UnitState this[char name] => Battle.State.Find<UnitState>(names.First(unit => unit.Value == name).Key)!;

    public SkillEffectData[] Effect(string name) => [new NoteData { Name = name, Write = Write }];

    public string Hit(SkillSetupData setup, char target = ' ', FVector position = default) => Hit(setup, out _, target, position);

    public string Hit(SkillSetupData setup, out SkillSetupInstance started, char target = ' ', FVector position = default)
    {
        notes.Clear();
        uint targetId = target == ' ' ? 0 : this[target].Id;
        var command = new PlayerActionData(Battle.Data, 1, hero, 1, targetId, position, Battle.Tag);
        started = setup.Start(Battle.State, new(Battle.State, command));
        return string.Join(", ", notes);
    }

    /// <summary>Steps the battle, after an action or a shot.</summary>
    /// <returns>The hits with the number of their step, such as "3: own c, 7: own d".</returns>
    public string Run(int steps)
    {
        List<string> hits = [];
        for (int step = 1; step <= steps; step++)
        {
            notes.Clear();
            Battle.Step();
            hits.AddRange(notes.Select(note => $"{step}: {note}"));
        }
        return string.Join(", ", hits);
    }

    /// <summary>The hero fires a projectile; it begins with the next step.</summary>
    public string Shoot(ActionStateData state, FVector aim, int steps, char target = ' ')
    {
        var shot = new ProjectileEffectData { State = state };
        Hit(new SingleTargetSkillSetupData { Targets = TargetKind.Grid, Effects = [shot] }, target, aim);
        return Run(steps);
    }

    void Write(string name, ActionContext context)
    {
        string place = $"({context.TargetPosition.x.ToInt()},{context.TargetPosition.y.ToInt()})";
        if (Battle.State.Find(context.TargetId) is { } target)
            place = names[target.Id] + (context.TargetPosition == target.Position.Start ? "" : $" from {place}");
        notes.Add($"{name} {place}");
    }
}

class NoteData : SkillEffectData
{
    public required string Name { get; init; }
    public required Action<string, ActionContext> Write { get; init; }

    public override void Apply(GameState state, in ActionContext context) => Write(Name, context);
}

sealed class HurtingNoteData : NoteData
{
    public override bool IsDamage => true;
}

sealed class FlyingNoteData : NoteData
{
    public override bool IsProjectile => true;
}
