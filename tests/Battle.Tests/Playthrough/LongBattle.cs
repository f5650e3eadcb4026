namespace KelGameLogic.Tests;

/// <summary>One battle of the long mission, with all that its players do.</summary>
/// <param name="isCoop">Three players with a hero each, else one with all three.</param>
sealed class LongBattle(bool isCoop, bool recycling = true)
{
    public const uint SnapshotCount = 54;

    /// <summary>Between the step in which a player sees something and the one in which the answer is executed.</summary>
    public const uint Reaction = 2;

    /// <summary>Early enough for a late command to arrive before the mission is over.</summary>
    const uint LastCommand = 480;

    const uint LastStep = 2000;

    static readonly uint[] heroes = [LongMission.Knight, LongMission.Archer, LongMission.Mage];

    public GameLogicFacade Logic { get; } = new(LongMission.Data) { Recycling = recycling };

    readonly BattleRoomInfoData room = new()
    {
        MissionID = 1,
        IsAutoPlay = true,
        PlayerInfoDataList = isCoop
            ? [.. heroes.Select((hero, i) => new PlayerInfoData { PlayerID = (uint)i + 1, HeroList = [Hero(hero)] })]
            : [new() { HeroList = [.. heroes.Select(Hero)] }],
    };

    public void Start(uint snapshotCount = SnapshotCount) => Logic.StartBattle(room, snapshotCount);

    public LongBattle Rehearse()
    {
        Logic.Rehearse(room, SnapshotCount);
        return this;
    }

    static HeroData Hero(uint id) =>
        new()
        {
            HeroID = id,
            SkillList = [.. LongMission.Data.GetData<HeroMstData>(id)!.ActiveSkillIds
                .Select(skill => new ActionInfoData(skill, 1))],
        };

    /// <summary>Plays the mission to its end. Every command arrives some steps late.</summary>
    /// <returns>Each world once it can't change any more.</returns>
    public IEnumerable<GameState> Play(uint delay = 0)
    {
        Start();
        var commands = new Queue<PlayerActionData>(Commands());
        uint tag = 1, settled = 1;
        for (; tag <= LastStep && Logic.IsRunning; tag++)
        {
            while (commands.TryPeek(out var next) && next.ExeTag + delay <= tag) Logic.Inbox.Add(commands.Dequeue());
            Logic.StepTo(tag);
            if (settled + delay < tag) yield return Logic.FindState(settled++)!;
        }
        while (settled < tag) yield return Logic.FindState(settled++)!;
    }

    /// <summary>
    /// What the players do, in the order of the steps in which it happens. Whoever is sent on its way is halted again.
    /// </summary>
    public IEnumerable<PlayerActionData> Commands()
    {
        for (uint tag = 15, i = 0; tag < LastCommand; tag += 23, i++)
        {
            uint player = isCoop ? i % 3 + 1 : 1, hero = i % 3 + 5;
            if (isCoop && i < 3) yield return Command(LongMission.AutoPlayOn, player, player, player, tag);
            else if (!isCoop && i % 4 == 1) yield return Command(LongMission.SwitchHero, player, player, hero, tag);
            else if (i % 4 == 3) yield return Command(LongMission.Dodge, hero, player, 0, tag);
            else
            {
                yield return Command(LongMission.Walk, hero, player, 0, tag);
                yield return Command(LongMission.Stop, hero, player, hero, tag + 12);
            }
        }
    }

    static PlayerActionData Command(uint action, uint owner, uint player, uint target, uint tag)
    {
        var place = target == 0 ? new FVector((int)(tag % 9) - 4, (int)(tag % 13) - 6) : FVector.Zero;
        return new(LongMission.Data, action, owner, player, target, place, tag, sendTag: tag - Reaction, isQuickCast: false);
    }
}
