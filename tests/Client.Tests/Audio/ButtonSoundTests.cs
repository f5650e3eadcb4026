namespace Vorsk.Client.Tests;

/// <summary>What is pressed in the game's pages is heard.</summary>
public sealed class ButtonSoundTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly UIButtonSoundEffectParent palette;

    public ButtonSoundTests() => palette = game.Scene.Templates.Create("CoreUI").Get<UIButtonSoundEffectParent>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void APressIsHeardOnceWithTheSoundThatFitsIt()
    {
        var place = game.Scene.Find("Menu")!;
        var plain = Add<Button>("Plain", place);
        var named = Add<Button>("Named", place);
        named.Object.Add<UIButtonSoundEffectChild>(static sound => sound.ButtonSoundType = UISoundType.Common_ButtonBack);
        var buying = Add<Button>("Buying", place);
        buying.Clicked += () => buying.Play(UISoundType.Common_Purchase);
        var off = Add<Button>("Off", place);
        off.Interactable = false;
        var row = new SceneObject("Tabs", place);
        row.Add<ToggleGroup>();
        var tab = Add<Toggle>("Tab", row);
        var tick = Add<Toggle>("Tick", place);
        game.Frame();

        Assert.Equal([UISoundType.DEFAULT_SOUND], HeardAfter(plain.Click));
        Assert.Equal([UISoundType.Common_ButtonBack], HeardAfter(named.Click));
        Assert.Equal([UISoundType.Common_Purchase], HeardAfter(buying.Click));
        Assert.Empty(HeardAfter(off.Click));
        Assert.Equal([UISoundType.Common_Tabs], HeardAfter(() => tab.OnPointerClick(new())));
        Assert.Equal([UISoundType.Common_Selection], HeardAfter(() => tick.OnPointerClick(new())));

        plain.Clicked += () => palette.Object.ActiveSelf = false;
        Assert.Equal([UISoundType.DEFAULT_SOUND], HeardAfter(plain.Click));
        Assert.Empty(HeardAfter(() => palette.Object.ActiveSelf = true));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APopupIsHeardWhenItOpensAndWhenItIsLeft(bool byKey)
    {
        SettingsUI? page = null;
        Assert.Contains(UISoundType.Common_PopUp, HeardAfter(() => page = CoreUI.ShowPage<SettingsUI>()));
        game.Frames(5);
        var cross = page!.GetInChildren<PageCross>()!.Get<Button>()!;
        Assert.Equal([UISoundType.Common_Cancel], HeardAfter(byKey ? game.PressBack : cross.Click));
    }

    static T Add<T>(string name, SceneObject parent) where T : Control, new() => new SceneObject(name, parent).Add<T>();

    /// <returns>What the palette has played within two frames.</returns>
    List<UISoundType> HeardAfter(Action press)
    {
        AudioManager.Instance.ClearAllEffectSource();
        press();
        game.Frames(2);
        var clips = AudioManager.Instance.Effects.Select(static effect => effect.Source?.Clip).ToList();
        return [.. Enum.GetValues<UISoundType>().Where(kind => clips.Remove(palette.ButtonSoundsReference![kind]))];
    }
}
