using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>Which mission follows a won one, and when it can be won without a fight.</summary>
public sealed class MissionRulesTests : IDisposable
{
    readonly ClientFixture game = new();

    public MissionRulesTests()
    {
        game.AddRoot();
        // Ten missions that open each other; the fifth and the tenth can be won again. Then three daily ones.
        App.Tables.Set<MissionMaster>([
            .. Enumerable.Range(1, 10).Select(static i => new MissionMaster
            {
                Id = i,
                Type = 1,
                Difficulty = 1,
                ChapterId = 1,
                ZoneId = i,
                NodeType = i % 5 == 0 ? 2 : 1,
                OpenedBy = i > 1 ? i - 1 : null,
                EnergyCost = 6,
                ClientMissionId = i,
            }),
            .. Enumerable.Range(1, 3)
                .Select(static i => new MissionMaster { Id = 100 + i, Type = 2, Difficulty = i, GroupId = 7 }),
        ]);
    }

    public void Dispose() => game.Dispose();

    static ResponseGetStoryMissionsT Won(int won) => new()
    {
        ChapterList = [new()
        {
            MissionList = [.. Enumerable.Range(1, Math.Min(won + 1, 10))
                .Select(i => new StoryMissionT { Id = i, Eval = i <= won ? 3 : 0 })],
        }],
    };

    [Theory]
    [InlineData(1, 0, 2)]
    [InlineData(5, 4, 6)]
    [InlineData(5, 7, 8)]
    [InlineData(5, 10, 10)]
    [InlineData(10, 9, 10)]
    [InlineData(101, 0, 102)]
    [InlineData(103, 0, 103)]
    public void GoingOnLeadsToTheNextMissionThatIsWorthIt(long mission, int wonBefore, long next)
    {
        Missions.Instance.Take(Won(wonBefore), 1);
        Assert.Equal(next, NextMission.After(App.Tables.GetMissionMaster(mission)!, App.Tables, Missions.Instance).Id);
    }

    [Theory]
    [InlineData(5, 5, 3, 100, true, 3, false, true)]
    [InlineData(5, 5, 25, 60, true, 10, true, true)]
    [InlineData(5, 5, 25, 50, true, 10, true, false)]
    [InlineData(5, 5, 0, 100, true, 0, false, true)]
    [InlineData(4, 5, 25, 100, false, 10, true, true)]
    [InlineData(5, 4, 25, 100, false, 10, true, true)]
    public void AMasteredMissionCanBeClearedForTickets(long mission, int won, int tickets, int energy, bool isOpen,
        int rounds, bool isFull, bool hasEnergy)
    {
        Missions.Instance.Take(Won(won), 1);
        App.Player.UpdateMyInfo(new() { Energy = energy });
        App.Player.UpdateInventory(new() { Items = [new() { ItemId = ItemIds.ClearTicket, Num = tickets }] });
        var clear = new QuickClear(App.Tables.GetMissionMaster(mission)!);
        Assert.Equal((isOpen, rounds, isFull, hasEnergy),
            (clear.IsOpen, clear.Rounds, clear.IsFull, clear.HasEnergyFor(clear.Rounds)));
    }

    [Fact]
    public void ARoundCostsTheTicketsThatItsMissionWants()
    {
        App.Player.UpdateInventory(new() { Items = [new() { ItemId = ItemIds.ClearTicket, Num = 11 }] });
        Assert.Equal(3, new QuickClear(new() { Type = MissionTypes.Story, ClearTicketNum = 3 }).Rounds);
    }
}
