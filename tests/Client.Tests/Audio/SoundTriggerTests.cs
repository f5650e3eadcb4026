namespace Vorsk.Client.Tests;

/// <summary>Sounds that objects play by themselves.</summary>
public sealed class SoundTriggerTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    static List<SoundClip?> Heard => [.. AudioManager.Instance.Effects.Select(static effect => effect.Source?.Clip)];

    [Fact]
    public void EveryClickOnAnObjectIsHeard()
    {
        var tile = new SceneObject("Tile");
        tile.Add<ButtonSoundTrigger>().OnPointerClick(new());
        tile.Add<BrawlButtonSoundTrigger>().OnPointerClick(new());
        Assert.Equal([SoundClip.Find(UIAudioCollection.GLOBAL_BUTTON), SoundClip.Find(UIAudioCollection.BRAWL_BUTTON)], Heard);
        Assert.DoesNotContain(null, Heard);
    }

    [Fact]
    public void AClipOfAPagePlaysWhatThePagesSoundsHaveForIt()
    {
        UISoundType[] kinds = [UISoundType.Common_Tabs, UISoundType.Common_Cancel, UISoundType.Common_Purchase];
        var page = new SceneObject("Page");
        var sounds = page.Add<UIButtonSoundEffectParent>(made =>
            made.ButtonSoundsReference = game.Scene.Templates.Load<UIButtonSoundsObject>("ButtonSounds"));
        var effect = new SceneObject("Panel", page).Add<PlaySoundEffect>(made =>
            (made.SoundType1, made.SoundType2, made.SoundType3) = (kinds[0], kinds[1], kinds[2]));
        effect.PlaySound1();
        effect.PlaySound2();
        effect.PlaySound3();
        Assert.Equal(kinds.Select(kind => sounds.ButtonSoundsReference![kind]), Heard);
        Assert.DoesNotContain(null, Heard);
    }

    [Fact]
    public void EverySoundThatCodeNamesIsThere() => Assert.All(typeof(UIAudioCollection).GetFields(),
        static sound => Assert.NotNull(SoundClip.Find((string)sound.GetValue(null)!)));

    [Fact]
    public void ASoundThatBelongsToAPlaceGoesOnUntilThePlaceGoes()
    {
        var clip = SoundClip.Find("music/battle")!;
        var place = new SceneObject("Waterfall");
        place.Add<ContinuousAudio>(audio => audio.AudioList = [new() { Clips = [clip], IsLoop = true }]);
        game.Frames(3);
        Assert.Equal([clip], Heard);
        place.ActiveSelf = false;
        game.Frames(2);
        Assert.Empty(Heard);
    }

    /// <summary>Then it need not begin anew.</summary>
    [Fact]
    public void ASoundCanGoOnInPlaceOfAnEqualOne()
    {
        var humming = new AudioInfo { Name = "Hum", IsLoop = true }.CreateState();
        Assert.True(humming.IsSame(new AudioInfo { Name = "Hum", IsLoop = true }.CreateState()));
        Assert.False(humming.IsSame(new AudioInfo { Name = "Hum" }.CreateState()));
    }

    [Fact]
    public void PlacesAreSilentWhereSeveralPlayersFight()
    {
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(
            new() { RoomID = "together", PlayerInfoDataList = [new() { HeroList = [new()] }] });
        Assert.True(BattleRoomInfoDataManager.Instance.IsCoop);
        new SceneObject("Waterfall").Add<ContinuousAudio>(static audio =>
            audio.AudioList = [new() { Clips = [SoundClip.Find("music/battle")!], IsLoop = true }]);
        game.Frames(3);
        Assert.Empty(Heard);
    }
}
