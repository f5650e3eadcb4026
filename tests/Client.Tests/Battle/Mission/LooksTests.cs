using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class LooksTests : IDisposable
{
    readonly ClientFixture client = new();
    readonly ClientMstDataManager data = BattleData.Load();

    public void Dispose() => client.Dispose();

    [Fact]
    public void EveryMissionIsToldByTheSignInItsGround()
    {
        var icons = new Icons();
        foreach (string name in Templates.Content.Names.Where(name => Templates.Content.AssetType(name) == typeof(MissionLook)))
            foreach (var level in Templates.Content.Load<MissionLook>(name).Levels)
                Assert.True(icons.Find(level.Sign) != null, $"content/{name}.xml: a level has no icon as its sign, but '{level.Sign}'");
    }

    [Fact]
    public void WhoFightsTheSameMissionAgainInOneDifficultyIsAtAnotherPlaceOrHour()
    {
        var looks = new MissionLooks(client.Scene.Templates, data);
        var missions = data.TableOf(typeof(MissionData))!;
        var seen = new Dictionary<(string Script, uint Difficulty, ArenaTheme?, LevelVisualSetting?, Template?), uint>();
        foreach (uint id in missions.Ids)
        {
            var level = looks.Find(id).Level(0);
            string script = missions.NameOf(id)!.Split('/')[0];
            Assert.True(level.Theme != null, $"mission {id} has no land: content/missions/{script}.xml should give it one");
            var look = (script, id / 1000, level.Theme, level.Light, level.Weather);
            Assert.True(seen.TryAdd(look, id), $"missions {id} and {seen[look]} look the same");
        }
    }

    /// <summary>Without one he would look like everybody, and no error would tell it.</summary>
    [Fact]
    public void WhoeverFightsHasAPageOfHisOwn()
    {
        var looks = new BattleLooks(client.Scene.Templates, data);
        var called = new MstReferenceSet();
        foreach (uint id in data.TableOf(typeof(MissionData))!.Ids) called.Collect<MissionData>(id, data);
        foreach (uint id in data.TableOf(typeof(HeroMstData))!.Ids) called.Collect<HeroMstData>(id, data);
        Assert.Empty(MissingPages<HeroMstData>().Concat(MissingPages<CreepMstData>()));

        // Another form of a hero, as "lantern/openFlame", stands on his page.
        IEnumerable<string> MissingPages<T>() => called.RefsOf<T>()
            .Where(fighter => looks.Fighter<T>(fighter.Id) == looks.Everybody)
            .Select(fighter => data.TableOf(typeof(T))!.NameOf(fighter.Id)!).Where(name => !name.Contains('/'))
            .Select(name => $"content/effects/fighters/{name}.xml");
    }

    [Fact]
    public void OtherWaysOfASkillLookLikeItAndAreAsLargeAsTheyReach()
    {
        const uint spring = 30322, swift = 303222, wide = 303223;
        var looks = new BattleLooks(client.Scene.Templates, data);
        Assert.Same(looks.Skill(spring), looks.Skill(wide));
        Assert.Equal((1f, 1f, 1.25f), (looks.Breadth(spring), looks.Breadth(swift), MathF.Round(looks.Breadth(wide), 2)));
    }
}
