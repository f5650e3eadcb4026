using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class CameraTests : IDisposable
{
    readonly ClientFixture client = new();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(0, 0.2f, 35)]
    [InlineData(50, 0.15f, 45)]
    [InlineData(100, 0.1f, 55)]
    [InlineData(200, 0, 55)]
    [InlineData(300, 0, 55)]
    public void AFoeDrawsTheCameraLessAndWidensItMoreTheFartherItIs(float distance, float weight, float fieldOfView)
    {
        var camera = new PlayerCameraController();
        Assert.Equal(weight, camera.FoeWeight(distance), 0.0001f);
        Assert.Equal(fieldOfView, camera.FieldOfViewFor(distance), 0.0001f);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(6, 0)]
    [InlineData(9, -3)]
    [InlineData(-7, 0)]
    [InlineData(-9, 2)]
    public void TheMiddleOfThePictureStaysOnTheField(float hero, float correction) =>
        Assert.Equal(correction, PlayerCameraController.Excess(hero, down: 3, up: 4, half: 10));

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1280, 720)]
    public void HeroAndBossAreSeenTogetherAboveTheControlsAlsoWhenHeRunsAroundIt(int width, int height)
    {
        const uint kilnAlone = 8501;
        const float controls = 0.22f, names = 0.95f;
        client.Stage.Interface.Screen = new(width, height);
        client.Begin(TrialRoom.Create(BattleData.Load(), kilnAlone, [101, 201, 302], autoPlay: false));
        client.Until(() => ClientManager.Instance!.CurrentGameState is { Mission.IsLevelRunning: true } state
            && BossWatch.Find(state) is not null, 1 / 30f);
        foreach (var way in (ReadOnlySpan<Key>)[Key.D, Key.W, Key.A])
        {
            client.Input.PressKey(way);
            for (int i = 0; i < 70; i++)
            {
                client.Frame(1 / 30f);
                var state = ClientManager.Instance!.CurrentGameState!;
                Assert.InRange(HeightOf(state.OwnHero()!), controls, names);
                Assert.InRange(HeightOf(BossWatch.Find(state)!), controls, names);
            }
            client.Input.ReleaseKey(way);
        }

        static float HeightOf(UnitState unit) =>
            MapSingleton.Instance!.GameplayCamera.ToViewport(MapSingleton.Instance.GetWorldPos(unit.Position.OnGround(1))).Y;
    }

    [Theory]
    [InlineData(false, 0.2f)]
    [InlineData(true, 0.05f)]
    public void AShakeKeepsWithinItsStrengthAndEnds(bool fades, float lateReach)
    {
        var shake = new SceneObject("Rig").Add<CameraShake>();
        shake.AddShake(new(5, 5, 5), 0.2f);
        shake.AddShake(new(0.2f, 0, 0), 1, fades ? new Curve(new(0, 1, -1, -1), new(1, 0, -1, -1)) : null);
        for (int i = 1; i < 20; i++)
        {
            client.Frame(0.05f);
            var at = shake.Transform.LocalPosition;
            Assert.InRange(MathF.Abs(at.X), 0, i > 15 ? lateReach : 0.2f);
            Assert.Equal((0, 0), (at.Y, at.Z));
        }
        client.Frame(0.1f);
        Assert.Equal((0, Vector3.Zero), (shake.Count, shake.Transform.LocalPosition));
    }

    [Fact]
    public void TooManyShakesAreLeftOut()
    {
        var shake = new SceneObject("Rig").Add<CameraShake>();
        for (int i = 0; i < 120; i++) shake.AddShake(Vector3.One, 1);
        Assert.Equal(100, shake.Count);
        client.Frame();
        shake.EndShake();
        Assert.Equal((0, Vector3.Zero), (shake.Count, shake.Transform.LocalPosition));
    }

    [Theory]
    [InlineData(40, 20, 13)]
    [InlineData(50, 20, 16)]
    [InlineData(10, 31, 18)]
    public void TheWholeMapIsSeen(float width, float height, float size)
    {
        var control = new SceneObject("Camera")
            .Add<CameraSizeControl>(c => (c.TopMargin, c.BottomMargin, c.SideMargin, c.MapSize) = (3, 4, 2, new(width, height)));
        var camera = control.Get<Camera>()!;
        client.Frame();
        Assert.Equal(size, camera.OrthographicSize);
        control.UpdateSize();
        Assert.Equal(size + 5, camera.OrthographicSize);
        for (int i = 0; i < 16; i++) client.Frame();
        Assert.Equal(size, camera.OrthographicSize, 0.001f);
        control.ZoomOutCamera();
        for (int i = 0; i < 16; i++) client.Frame();
        Assert.Equal(size + 5, camera.OrthographicSize, 0.001f);
    }
}
