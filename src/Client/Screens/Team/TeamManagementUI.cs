using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <param name="slot">The left (0), middle (1) or right (2) place.</param>
/// <param name="modelID">The hero who stands there now; 0 for nobody.</param>
public delegate void OnChangeModelDelegate(int slot, long modelID, int level, int rank);

/// <summary>
/// The player's teams: three places on a stage, the tabs of the teams and the cards of all heroes. A screen holds it, listens to
/// it from its own beginning on, and has nothing else to do.
/// </summary>
public sealed partial class TeamManagementUI : InterfaceComponent
{
    [Child] readonly HeroStage stage = null!;
    [Child] readonly TeamTabs radioPanel = null!;
    [Child("TeamPanel")] readonly TeamRoster roster = null!;
    [Child] readonly HeroMenu choicePanel = null!;
    [Child] readonly SceneObject characterSelectionPanel = null!;
    [Child] readonly Label question = null!;
    readonly Questions questions = new();
    readonly PanelDrop[] slots = new PanelDrop[OwnTeams.Places];
    long placed;

    /// <summary>The player wants to see all of a hero.</summary>
    public event Action? ShowCharacterEdit;

    /// <summary>Teams have come, or another one is shown.</summary>
    public event Action? OnTeamLoaded;

    public event Action? OnTeamPowerChanged;

    /// <summary>The team with this index was bought.</summary>
    public event Action<int>? OnTeamSlotPurchased;

    /// <summary>Somebody else stands in a place.</summary>
    public event OnChangeModelDelegate? OnChangeModel;

    /// <summary>Of the page. It gives way to the question where a hero shall go.</summary>
    public SceneObject Heading { get; set; } = null!;

    /// <summary>That of the team's strongest hero; 0 until it is known.</summary>
    public int TeamPower { get; private set; }

    /// <summary>The player is looking for a place for a hero.</summary>
    public bool IsSelectionMode => placed != 0;

    static OwnTeams Teams => OwnTeams.Instance;

    /// <summary>Ends whatever the player has begun with a card or a place.</summary>
    /// <returns>Whether there was anything.</returns>
    public bool ClearSelection()
    {
        bool wasOpen = IsSelectionMode || choicePanel.Object.ActiveSelf || slots.Any(static slot => slot.IsOpen);
        SetPlaced(0);
        choicePanel.Close();
        foreach (var slot in slots) slot.Close();
        MarkCards(0);
        return wasOpen;
    }

    /// <summary>The same, for buttons.</summary>
    public void OnClearSelectionClick() => ClearSelection();

    public void ShowTeamPanel() => SetTeamPanel(true);

    /// <summary>Leaves the place of the cards to something else.</summary>
    public void HideTeamPanel() => SetTeamPanel(false);

    /// <summary>A card was pressed: one can recruit him, or do something with him.</summary>
    public void OnCharacterPressed(IconDraggable card)
    {
        if (!canSelectHero) return;
        ClearSelection();
        Tell(ConstEvents.TeamManagement_HeroIconPressed, card.ModelId);
        if (card.Entry.Owned is null) CoreUI.Show<HeroAcquirePanel>(page => page.Hero = card.Entry.Hero);
        else if (isMultiplayerShowDown) BringOwnHero(card.ModelId);
        else
        {
            roster.BringIntoView(card);
            MarkCards(card.ModelId);
            choicePanel.Open(card);
            choicePanel.CanUse = Teams.CanUse(card.ModelId);
        }
    }

    void SetTeamPanel(bool shown)
    {
        var panel = roster.Get<CanvasGroup>()!;
        panel.Interactable = panel.BlocksPointer = shown;
        panel.Alpha = shown ? 1 : 0;
    }

    /// <summary>Asks where the chosen hero shall go.</summary>
    public void OnCharacterUseButtonClicked()
    {
        Tell(ConstEvents.TeamManagement_HeroIconUse, choicePanel.Hero);
        BeginSelection(choicePanel.Hero);
    }

    public void OnCharacterInfoButtonClicked() => ShowInfo(choicePanel.Hero);

    public void OnSlotPressed(int slot)
    {
        if (isMultiplayerShowDown) PartyPlacePressed?.Invoke(slot);
        if (isMultiplayerShowDown || !Teams.IsKnown) return;
        if (IsSelectionMode && slots[slot].AllowDrop) Place(slot);
        else Open(slot);
    }

    public void OnCharacterSwap(int slot) => BeginSelection(Teams[slot].ID);

    public void OnCharacterPanelInfoButtonClicked(int slot) => ShowInfo(Teams[slot].ID);

    public void OnRemoveCharacter(int slot)
    {
        ClearSelection();
        Tell(ConstEvents.TeamManagement_HeroUnsetFromTeam, Teams[slot].ID);
        Teams.RemoveCharacter(slot);
        OnChangeModel?.Invoke(slot, 0, 1, 1);
    }

    protected override void Created()
    {
        for (int i = 0; i < slots.Length; i++)
            slots[i] = stage.Object.Find(i switch { 0 => "LeftPanelDrop", 1 => "MiddlePanelDrop", _ => "RightPanelDrop" })!
                .Get<PanelDrop>()!;
        radioPanel.Pressed += SetGroupSelection;
        roster.Moved += () => ClearSelection();
    }

    protected override void Activated()
    {
        Teams.Changed += ShowTeam;
        Heroes.Instance.ListChanged += ShowHeroes;
        Heroes.Instance.RecordChanged += ShowPower;
        App.Player.ProcessInventoryChange += roster.Show;
    }

    protected override void Started()
    {
        ShowHeroes();
        Teams.Load();
        Heroes.Instance.RefreshList();
    }

    protected override void Deactivated()
    {
        Teams.Changed -= ShowTeam;
        Heroes.Instance.ListChanged -= ShowHeroes;
        Heroes.Instance.RecordChanged -= ShowPower;
        App.Player.ProcessInventoryChange -= roster.Show;
    }

    protected override void Removed() => questions.Close();

    void ShowHeroes()
    {
        roster.Show();
        ShowTeam();
    }

    void ShowTeam()
    {
        radioPanel.Show(Teams);
        if (isMultiplayerShowDown) ShowOwnHero();
        else for (int slot = 0; slot < slots.Length; slot++) PopulateModel(slot, Teams[slot]);
        // The teams may come when the player has chosen a hero already.
        choicePanel.CanUse = Teams.CanUse(choicePanel.Hero);
        ShowPower();
        OnTeamLoaded?.Invoke();
    }

    void PopulateModel(int slot, TempHeroData hero)
    {
        var master = App.Tables.GetHeroMaster(hero.ID);
        slots[slot].SetInfo(master, hero.Level, hero.Rank, LocalizationManager.Instance.GetString(master?.Name ?? ""));
        stage.AttachHeroModelMain(hero.ID, slot);
    }

    void Place(int slot)
    {
        this.Play(UISoundType.Common_SwapObject);
        Teams.ChangeModel(slot, placed);
        ClearSelection();
        var hero = Teams[slot];
        OnChangeModel?.Invoke(slot, hero.ID, hero.Level, hero.Rank);
        Tell(ConstEvents.TeamManagement_HeroSetOnTeam, hero.ID, slot);
    }

    void ShowInfo(long hero)
    {
        Tell(ConstEvents.TeamManagement_HeroIconInfo, hero);
        SingleInstances.Get<Preferences>().Set(CharacterEditUI.Stored, (int)hero);
        ShowCharacterEdit?.Invoke();
    }

    void Tell(ConstEvents happening, params object?[] what) => EventSystem.Instance?.Broadcast(happening, this, what);

    void Open(int slot)
    {
        this.Play(UISoundType.Common_ButtonTap_01);
        ClearSelection();
        if (Teams[slot].ID is not 0 and var hero) slots[slot].Open(Teams.CanUse(hero));
    }

    /// <summary>Marks the places that a hero may go to, and waits for one to be pressed.</summary>
    void BeginSelection(long heroId)
    {
        ClearSelection();
        SetPlaced(heroId);
        question.Text = LocalizationManager.Instance.GetString("#TEAM_WHERE",
            LocalizationManager.Instance.GetString(App.Tables.GetHeroMaster(heroId)?.Name ?? ""));
        foreach (var slot in slots) slot.AllowDrop = Teams.Accepts(slot.PanelID, heroId);
        MarkCards(heroId);
    }

    void SetPlaced(long heroId)
    {
        placed = heroId;
        characterSelectionPanel.ActiveSelf = IsSelectionMode;
        Heading.ActiveSelf = !IsSelectionMode;
    }

    void MarkCards(long chosen)
    {
        if (isMultiplayerShowDown) chosen = CurrentModelID;
        foreach (var card in roster.Cards) card.Mark(card.ModelId == chosen, IsSelectionMode && card.ModelId != chosen);
    }

    void ShowPower(net.tamrel.vorsk.schema.hero.UserHeroT? changed = null)
    {
        var heroes = Enumerable.Range(0, OwnTeams.Places).Select(slot => Teams[slot].ID).Where(static id => id != 0).ToList();
        foreach (long hero in heroes) Heroes.Instance.Want(hero);
        var records = heroes.Select(Heroes.Instance.Find).ToList();
        if (records.Contains(null)) return;
        var power = new HeroPower(App.Tables, ClientMstDataManager.Instance);
        int now = records.Select(record => power.CalculatePower(record!)).DefaultIfEmpty().Max();
        if (now == TeamPower) return;
        TeamPower = now;
        OnTeamPowerChanged?.Invoke();
    }
}
