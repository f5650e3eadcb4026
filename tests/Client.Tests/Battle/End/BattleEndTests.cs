using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class BattleEndTests : IDisposable
{
    readonly ClientFixture client = new();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(1, -0.64)]
    [InlineData(2, -0.64, 0.64)]
    [InlineData(3, 0.0, -1.28, 1.28)]
    public void HeroesStandInTheMiddleHoweverManyTheyAre(int heroes, params double[] places)
    {
        var figure = client.Scene.Templates.Load<FigureModel>("figures/anvil");
        var end = new BattleEnd(BattleData.YardGate, heroes, TimeSpan.FromSeconds(83), [.. Enumerable.Repeat((0u, figure), heroes)]);
        var scene = client.Scene.Templates.Get("scenes/end/victory")
            .Create(null, root => root.Get<BattleEndHandler>()!.End = end);
        for (int i = 0; i < 10; i++) client.Frame();
        var stage = scene.GetInChildren<EndStage>()!;
        var shown = new List<Figure>();
        stage.Stands.GetAll(shown);
        Assert.Equal(places, shown.Select(hero => Math.Round((double)stage.Transform.ToLocal(hero.Transform.Position).X, 2)));
        Assert.False(scene.Get<BattleEndHandler>()!.HasPlayed);
        for (int i = 0; i < 40; i++) client.Frame();
        Assert.True(scene.Get<BattleEndHandler>()!.HasPlayed);
    }

    /// <summary>The field would turn bright for a moment.</summary>
    [Theory]
    [InlineData("victory")]
    [InlineData("defeat")]
    public void TheNightOfALevelEndsOnlyBehindTheClosedCloth(string name)
    {
        var light = Surroundings.Of(client.Scene);
        light.AmbientLight = Color.Parse("#BCC4F2");
        var end = new BattleEnd(BattleData.YardGate, 0, TimeSpan.Zero, []);
        var scene = client.Scene.Templates.Get($"scenes/end/{name}").Create(null, root => root.Get<BattleEndHandler>()!.End = end);
        var camera = scene.GetInChildren<EndStage>()!.EndCamera.Object;
        for (int i = 0; i < 10; i++)
        {
            Assert.Equal(camera.ActiveSelf, light.AmbientLight == Color.White);
            client.Frame();
        }
        Assert.True(camera.ActiveSelf);
    }

    [Fact]
    public void EveryMissionHasANameWhenItIsLost()
    {
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        foreach (uint id in BattleData.Load().TableOf(typeof(MissionData))!.Ids)
        {
            var end = new BattleEnd(id, 0, TimeSpan.Zero, []);
            var scene = client.Scene.Templates.Get("scenes/end/defeat").Create(null, root => root.Get<BattleEndHandler>()!.End = end);
            Assert.DoesNotContain('#', scene.Find("Canvas/Panel/Words/Mission")!.Get<Label>()!.Text);
            scene.Destroy();
        }
    }

    [Fact]
    public void WhoeverHasSeenHisDefeatLeavesItWithAPress()
    {
        int left = 0;
        client.AddRoot();
        App.EventSystem.Subscribe(ConstEvents.BattleCleanup_EndAnimation, (_, _, _) => left++);
        var end = new BattleEnd(BattleData.YardGate, 0, TimeSpan.Zero, []);
        var scene = client.Scene.Templates.Get("scenes/end/defeat").Create(null, root => root.Get<BattleEndHandler>()!.End = end);
        var leave = scene.Find("Canvas/Panel/Leave")!;
        for (int i = 0; !leave.ActiveInHierarchy && i < 10; i++) client.Frame();
        leave.Get<Button>()!.Click();
        // Its clip goes on until the next scene stands, and would end the next battle.
        scene.Get<BattleEndHandler>()!.OnPlayed();
        Assert.Equal(1, left);
    }

    /// <param name="taps">When the player taps, in seconds.</param>
    [Theory]
    [InlineData(2.8f)]
    [InlineData(0.7f, 0.3f, 0.5f)]
    [InlineData(1.4f, 1.2f)]
    public void TheWordOverTheFieldGoesByItselfOrWithTheTapAfterItWasSeenWhole(float gone, params float[] taps)
    {
        var popup = client.Scene.Templates.Create("scenes/end/decided").Get<BattleEndAnimationPopupHandler>()!;
        int tap = 0;
        float now = 0;
        for (; popup.Alive() && now < 5; now += 0.1f)
        {
            if (tap < taps.Length && now >= taps[tap] - 0.01f)
            {
                popup.OnAnimationClicked();
                tap++;
            }
            client.Frame();
        }
        Assert.Equal(gone, now, 0.21f);
    }
}
