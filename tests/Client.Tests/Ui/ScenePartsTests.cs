namespace Vorsk.Client.Tests;

public sealed class ScenePartsTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly List<string> heard = [];

    public ScenePartsTests()
    {
        game.AddRoot();
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        foreach (var happening in new[] { ConstEvents.Core_SceneLoaded, ConstEvents.Core_SceneUnloaded, ConstEvents.DlcDownload_DownloadClicked, ConstEvents.PostBattle_ResultsFinish })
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
    public void TheHandTakesNeitherTheBackKeyNorItsPage()
    {
        var popup = PopupService.ShowGeneralPopup("Below", "");
        var hands = CoreUI.Show<HandsPage>();
        Assert.Same(hands.Pointer, hands.Pointer);
        game.Frames(4);
        game.PressBack();
        Assert.Equal((false, true), (popup.IsShown, hands.IsShown));
    }

    [Fact]
    public void OnlyItsButtonLeadsOnFromAPage()
    {
        var turning = CoreUI.Show<SwitchOrientationMenuPage>();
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
    public void TheHolderOfRecordsStaysUntilItIsRemoved()
    {
        var holder = MasterDataPersistSingleton.Instance;
        Assert.Equal((nameof(MasterDataPersistSingleton), true), (holder.Object.Name, holder.Object.SurvivesLoads));
        MasterDataPersistSingleton.Remove();
        game.Frame();
        Assert.False(holder.Alive());
    }
}
