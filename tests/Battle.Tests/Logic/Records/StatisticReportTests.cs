namespace KelGameLogic.Tests;

public sealed class StatisticReportTests
{
    [Fact]
    public void TheReportSumsUpWhatEachHeroDid()
    {
        var battle = new TestBattle();
        battle.Put(new HeroMstData { Id = 102, ActiveSkillIds = [11, 12, 13, 14], DodgeActionId = 12 });
        uint first = battle.AddHero(101), second = battle.AddHero(102);
        battle.Start();
        var logic = battle.Logic;
        (uint creep, uint gone) = (200, 201);
        logic.RegisterCreep(creep, 501);

        var statistics = logic.Statistics;
        foreach (uint action in (uint[])[11, 12, 14, 99]) statistics.AddAction(action, second, 1);
        Hit(second, creep, 3_000_000_000, isKill: true);
        Hit(first, second, 1_000_000_000, isKill: true);
        Hit(creep, gone, 5, isKill: true);
        statistics.CountAutoPlayActivation(2);

        var report = StatisticReport.Build(logic);
        var hero = report.Heroes[102];
        Assert.Equal((2, 1, 1, 0), (hero.SkillCastCount, hero.UltiCastCount, hero.DodgeCastCount, hero.AutoAttackCount));
        Assert.Equal((1, 1, 75f), (hero.KillCount, hero.DeathCount, hero.DamagePercent));
        Assert.Equal((0, 0, 25f),
            (report.Heroes[101].KillCount, report.Heroes[101].DeathCount, report.Heroes[101].DamagePercent));
        Assert.Equal((1, 102u), ((int)report.ToDictionary()["autoPlaySwitches"]!, (uint)report.ToDictionary()["heroid2"]!));

        void Hit(uint attacker, uint target, uint damage, bool isKill) =>
            statistics.AddDamage(1, 1, attacker, target, 1, damage, isKill, FVector.Zero);
    }

    [Fact]
    public void AStepThatRunsAgainCountsOnce()
    {
        var battle = new TestBattle().Start();
        var statistics = battle.Logic.Statistics;
        for (uint tag = 1; tag <= 3; tag++)
        {
            statistics.AddAction(1, 1, tag);
            statistics.AddDamage(1, tag, 1, 2, 1, 5, isKill: true, FVector.Zero);
            statistics.CountAutoPlayActivation(tag);
        }
        statistics.ClearFrom(2);
        Assert.Equal((1u, 1u, 1), (Assert.Single(statistics.Actions).StartTag, Assert.Single(statistics.Damage).Tag,
            statistics.AutoPlaySwitches));
    }
}
