using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>One of the player's heroes with all that can be known of him and done for him.</summary>
public sealed class CharacterEditUI : GameScreen
{
    /// <summary>The preference that names the hero to begin with.</summary>
    internal const string Stored = "Character";

    const int Stand = 1;

    /// <summary>What he does when he is tapped; he never celebrates a rank for nothing.</summary>
    static readonly string[] AnimationList = ["gacha", "idlebr01", "idlebr02", "idlebr03", "gacha", "levelup"];

    [Child] readonly HeroStage stage = null!;
    [Child("CharacterInfoPanel/Name")] readonly Label heroName = null!;
    [Child("CharacterInfoPanel/ClassIcon")] readonly SpriteSheetImage classIcon = null!;
    [Child("CharacterInfoPanel/StarPanel")] readonly RankStars starPanel = null!;
    [Child("CharacterInfoPanel/IP/Text")] readonly Label guild = null!;
    [Child("PowerPanel/LevelText")] readonly Label levelText = null!;
    [Child("PowerPanel/Power/PowerNum")] readonly Label powerNum = null!;
    [Child] readonly SceneObject infoNotification = null!;
    [Child] readonly SceneObject gearNotification = null!;
    [Child] readonly SceneObject skillNotification = null!;
    [Child] readonly ToggleGroup radio = null!;
    readonly List<HeroTab> tabs = [];

    public long Hero { get; private set; }

    public HeroMaster? Master { get; private set; }

    /// <summary>His full record; null while it is on its way.</summary>
    public UserHeroT? Details => Heroes.Instance.Find(Hero);

    public void OnCharacterLeftButtonClick() => Step(-1);
    public void OnCharacterRightButtonClick() => Step(1);

    public void RotateCharacter(float degrees) => stage[Stand].Turn(-degrees);

    public void PlayAnimation(string clip) => stage[Stand].Play(clip);

    public void PlayRandomAnimation() => PlayAnimation(AnimationList[Random.Shared.Next(AnimationList.Length)]);

    public void ShowBio() => MessageBox.ShowOk(Text("#HERO_BIOGRAPHY"), Text(Master!.Biography));

    /// <summary>Asks the server for a tab or a popup.</summary>
    public void Request<T>(Message<T> message, Action<T> then) where T : class => Ask(message, then);

    /// <summary>Shows a step up that the hero has just taken.</summary>
    public void Celebrate(HeroMoment.Step step) => CoreUI.Show<HeroMoment>(moment => moment.Shown = step);

    /// <summary>Turns to another hero.</summary>
    public void Show(long hero)
    {
        (Hero, Master) = (hero, App.Tables.GetHeroMaster(hero));
        if (Master is null) return;
        Heroes.Instance.Want(hero);
        stage.AttachHeroModelMain(hero, Stand);
        stage[Stand].FaceFront();
        Redraw();
    }

    protected override void Enter(object? kept)
    {
        Object.GetAll(tabs, inactive: true);
        for (int i = 0; i < radio.Toggles.Count; i++)
        {
            int tab = i;
            radio.Toggles[i].Changed += isOn => { if (isOn) Open(tab); };
        }
        Heroes.Instance.RecordChanged += OnRecord;
        Heroes.Instance.ListChanged += OnList;
        App.Player.ProcessInventoryChange += Redraw;
        Hero = SingleInstances.Get<Preferences>().GetInt(Stored);
        starPanel.Show(0);
        if (Heroes.Instance.IsKnown) OnList();
        else Heroes.Instance.RefreshList();
    }

    protected override object? Leave()
    {
        Heroes.Instance.RecordChanged -= OnRecord;
        Heroes.Instance.ListChanged -= OnList;
        App.Player.ProcessInventoryChange -= Redraw;
        return null;
    }

    void Open(int tab)
    {
        EventSystem.Instance?.Broadcast(ConstEvents.TeamManagementHeroInfo_RadioPanelPressed, this, tab);
        Redraw();
    }

    /// <summary>Another hero first tells who he is.</summary>
    void Step(int by)
    {
        var roster = Heroes.Instance.HeroList;
        if (roster.Count == 0) return;
        int at = roster.ToList().FindIndex(hero => hero.Id == Hero);
        radio.Toggles[0].SetSilently(true);
        Show(roster[(at + by + roster.Count) % roster.Count].Id);
    }

    /// <summary>Whom the player doesn't have, he doesn't see here.</summary>
    void OnList()
    {
        if (Heroes.Instance.FindSummary(Hero) is null && Heroes.Instance.HeroList is [var first, ..]) Hero = first.Id;
        if (Master?.Id != Hero) Show(Hero);
        else Redraw();
    }

    void OnRecord(UserHeroT changed)
    {
        if (changed.Id == Hero) Redraw();
    }

    void Redraw()
    {
        if (Master is null) return;
        PopulateTopInfo(Master);
        foreach (var tab in tabs) tab.Fill();
        infoNotification.ActiveSelf = Heroes.Instance.FindSummary(Hero) is { } summary && Heroes.CheckRankNotification(summary);
        gearNotification.ActiveSelf = Details is { } geared && HeroSteps.CanImproveAnyGear(geared);
        skillNotification.ActiveSelf = Details is { } skilled && HeroSteps.CanImproveAnySkill(skilled);
    }

    void PopulateTopInfo(HeroMaster master)
    {
        heroName.Text = Text(master.Name);
        classIcon.SetClassIcon(master.Type);
        guild.Text = Text(App.Tables.Of<IpMaster>().Find(master.Ip)?.Name ?? "");
        var (level, rank) = (Details?.Level ?? Heroes.Instance.FindSummary(Hero)?.Level,
            Details?.Rank ?? Heroes.Instance.FindSummary(Hero)?.Rank);
        levelText.Text = level is null ? "" : Text("#CHAREDIT_LEVEL", level);
        starPanel.Show((int)(rank ?? 0));
        powerNum.Text = Details is { } record
            ? Common.ToCommaString(new HeroPower(App.Tables, ClientMstDataManager.Instance).CalculatePower(record)) : "";
    }

    static string Text(string key, params object[] values) => LocalizationManager.Instance.GetString(key, values);
}
