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

        var step = logic.StatisticsOf(1)!;
        foreach (uint action in (uint[])[11, 12, 14, 99]) step.AddAction(action, second, 1);
        Hit(second, creep, 3_000_000_000, isKill: true);
        Hit(first, second, 1_000_000_000, isKill: true);
        Hit(creep, gone, 5, isKill: true);
        logic.StatisticsOf(2)!.CountAutoPlayActivation();

        var report = StatisticReport.Build(logic);
        var hero = report.Heroes[102];
        Assert.Equal((2, 1, 1, 0), (hero.SkillCastCount, hero.UltiCastCount, hero.DodgeCastCount, hero.AutoAttackCount));
        Assert.Equal((1, 1, 75f), (hero.KillCount, hero.DeathCount, hero.DamagePercent));
        Assert.Equal((0, 0, 25f), (report.Heroes[101].KillCount, report.Heroes[101].DeathCount, report.Heroes[101].DamagePercent));
        Assert.Equal((1, 102u), ((int)report.ToDictionary()["autoPlaySwitches"]!, (uint)report.ToDictionary()["heroid2"]!));

        void Hit(uint attacker, uint target, uint damage, bool isKill) =>
            step.AddDamage(1, 1, attacker, target, 1, damage, isKill, FVector.Zero);
    }

    [Fact]
    public void AStepThatRunsAgainCountsOnce()
    {
        var battle = new TestBattle().Start();
        battle.Logic.StatisticsOf(1)!.AddAction(1, 1, 1);
        battle.Logic.ClearStatistics(1);
        Assert.Empty(battle.Logic.StatisticsOf(1)!.Actions);
        Assert.Null(battle.Logic.StatisticsOf(3601));
    }
}
