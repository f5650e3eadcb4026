namespace Vorsk.Client.Tests;

public sealed class ScenePartsTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly List<string> heard = [];

    public ScenePartsTests()
    {
        game.AddRoot();
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        var happenings = new[]
        {
            ConstEvents.Core_SceneLoaded, ConstEvents.Core_SceneUnloaded,
            ConstEvents.DlcDownload_DownloadClicked, ConstEvents.PostBattle_ResultsFinish,
        };
        foreach (var happening in happenings)
            App.EventSystem.Subscribe(happening, (name, _, param) => heard.Add($"{name} {param.FirstOrDefault()}".Trim()));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void APartGoesItsOwnWay()
    {
        var parent = new SceneObject("Parent");
        var part = new SceneObject("Part", parent).Add<GoUIHandler>();
        part.Add<SelfDisable>().ToDisable();
        Assert.False(part.Object.ActiveSelf);
        part.DetachFromParent();
        parent.Destroy();
        game.Frame();
        Assert.True(part.Alive());
        part.SelfDestruct();
        part.SelfDestruct();
        game.Frame();
        Assert.False(part.Alive());
    }

    [Fact]
    public void AnObjectIsSwitchedWithAllThatLiesBelowIt()
    {
        var parent = new SceneObject("Parent");
        var part = new SceneObject("Part", new SceneObject("Between", parent)) { ActiveSelf = false };
        parent.SetActiveRecursivelyExt(true);
        Assert.True(part.ActiveInHierarchy);
        parent.SetActiveRecursivelyExt(false);
        Assert.False(part.ActiveSelf);
    }

    [Fact]
    public void ABattleThatLeavesNothingToShowLeadsHome()
    {
        PopupService.ShowBattleEndPopup("It is over", "Nobody is left.");
        game.Frames(4);
        game.PressBack();
        game.Frame();
        Assert.True(App.StateManager.IsInState<AppStates.HomeAppState>());
    }

    [Fact]
    public void ASceneTurnsTheWindowAndTellsThatItComesAndGoes()
    {
        ScreenOrientation? turned = null;
        game.Stage.Interface.Turn = way => turned = way;
        var scene = new SceneObject("Scene");
        scene.Add<RotateScreenHandler>();
        scene.Add<CoreUISceneNotifier>();
        game.Frame();
        scene.DestroyNow();
        Assert.Equal(ScreenOrientation.Portrait, turned);
        Assert.Equal(["Core_SceneLoaded", "Core_SceneUnloaded"], heard);
    }

    [Fact]
    public void TheEmblemStaysForItsTime()
    {
        new SceneObject("Emblem").Add<LogoUI>(static part => (part.Timer, part.SceneName) = (1, EmptyScene.DefaultSceneName));
        game.Frames(10);
        Assert.Null(game.Scene.Loaded);
        game.Until(() => game.Scene.Loaded?.Name == EmptyScene.DefaultSceneName);
    }

    [Fact]
    public void TheHandTakesNeitherTheBackKeyNorItsPage()
    {
        var popup = PopupService.ShowGeneralPopup("Below", "");
        var hands = CoreUI.ShowPage<HandsPage>();
        Assert.Same(hands.Pointer, hands.Pointer);
        game.Frames(4);
        game.PressBack();
        Assert.Equal((false, true), (popup.IsShown, hands.IsShown));
    }

    [Fact]
    public void OnlyItsButtonLeadsOnFromAPage()
    {
        var turning = CoreUI.ShowPage<SwitchOrientationMenuPage>();
        game.PressBack();
        Assert.Equal((true, 0), (turning.IsShown, heard.Count));
        turning.OnNextClicked();

        var lost = PopupService.ShowConnectionErrorReloginPopup();
        game.Frames(4);
        game.PressBack();
        Assert.True(lost.IsShown);
        lost.Close();

        DlcDownloadOverlayPage.Show("12.50 MB").OnPress(0);
        Assert.Equal(["PostBattle_ResultsFinish Main", "DlcDownload_DownloadClicked"], heard);
    }

    [Fact]
    public void TheHoldersOfRecordsStayUntilTheyAreRemoved()
    {
        SceneObject records = MasterDataPersistSingleton.Instance.Object, player = PlayerDataPersistSingleton.Instance.Object;
        Assert.Equal((nameof(MasterDataPersistSingleton), true), (records.Name, records.SurvivesLoads));
        Assert.Equal((nameof(PlayerDataPersistSingleton), true), (player.Name, player.SurvivesLoads));
        MasterDataPersistSingleton.Remove();
        game.Frame();
        Assert.Equal((false, true), (records.Alive(), player.Alive()));
        PlayerDataPersistSingleton.Remove();
        game.Frame();
        Assert.False(player.Alive());
    }

    [Fact]
    public void APieceTakesTheLayerAndThePlaceThatItIsGiven()
    {
        var part = new SceneObject("Part", new SceneObject("Whole"));
        (part.Transform.LocalPosition, part.Transform.LocalScale) = (new(1, 2, 3), new(2));
        part.Transform.LocalEuler = new(0, 90, 0);
        GameUtilities.Reset(part.Transform);
        Assert.Equal(System.Numerics.Matrix4x4.Identity, part.Transform.LocalToWorld);
        GameUtilities.SetLayerRecursively(part.Parent, 7);
        Assert.Equal(7, part.Layer);
    }

    [Fact]
    public void ADesktopNeedsNoPermissionToBegin() =>
        Assert.True(App.FTUE.HasDevicePermissions() && App.FTUE.TryGetDevicePermissions() && App.FTUE.GenericLagSimulator(1, 0));
}
