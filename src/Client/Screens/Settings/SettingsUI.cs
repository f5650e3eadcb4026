using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>What the player sets: sounds, language, battles, his name. Only what works here is offered.</summary>
public sealed partial class SettingsUI : GamePage
{
    const string ProgressionState = "ProgressionState", ProgressionValue = "ProgressionValue";
    const float StepHeard = 0.1f;

    [Child("Player/Level/Text")] readonly Label level = null!;
    [Child("Player/Level/Ring")] readonly Image experience = null!;
    [Child("Player/Words/Name")] readonly Label playerName = null!;
    [Child("Player/Words/PublicId")] readonly Label publicId = null!;
    [Child("Music/Volume")] readonly Slider musicVolume = null!;
    [Child("Effects/Volume")] readonly Slider effectsVolume = null!;
    [Child("Language/Choice")] readonly LanguageDropDown languageDropDownGO = null!;
    [Child] readonly Button downloadButton = null!;
    [Child("DownloadButton/Text")] readonly Label downloadText = null!;
    [Child("DownloadButton/Size")] readonly Label downloadSize = null!;
    [Child] readonly SceneObject help = null!;
    [Child] readonly SceneObject terms = null!;
    [Child] readonly SceneObject privacy = null!;
    [Child] readonly SceneObject progression = null!;
    [Child("Progression/State")] readonly Label progressionState = null!;
    [Child] readonly Label version = null!;

    /// <summary>The volume at which an effect was heard last.</summary>
    float heard;

    /// <summary>What the server refused last, to be mended.</summary>
    string code = "";

    static AccountLoginData Account => App.UserData.AccountLogin;
    static PlayerInfo Info => App.Player;
    static Preferences Preferences => SingleInstances.Get<Preferences>();

    public void OnChangeName() => CoreUI.Show<ChangeNamePopUp>();

    public void OnPromoCodePressed() => CoreUI.Show<RedeemCodePopUp>(popup => (popup.Code, popup.Entered) = (code, Redeem));

    public void OnDownloadPressed() =>
        App.UserData.ShowLazyDLCMessageBox(UserData.GenerateAllLazyDownloadList(), NavigateTo.Main);

    public void OnTOSPressed() => ApplicationUtility.OpenURL_Checked(App.Config.UrlTermsOfUse, "https");

    public void OnPrivacyPressed() => ApplicationUtility.OpenURL_Checked(App.Config.UrlPrivacyPolicy, "https");

    public void OnProgressionButtonPressed()
    {
        Preferences.Set(ProgressionState, 1 - Preferences.GetInt(ProgressionState));
        ShowProgression();
    }

    public void OnProgressionButtonReset() => Preferences.Set(ProgressionValue, 1);

    protected override void Enter(object? kept)
    {
        var audio = AudioManager.Instance;
        (musicVolume.Value, effectsVolume.Value) = (audio.MusicVolume, heard = audio.EffectVolume);
        musicVolume.Changed += audio.SetMusicVolume;
        effectsVolume.Changed += HearEffects;
        languageDropDownGO.Get<Button>()!.Interactable = !TutorialHelper.IsInTutorial();
        languageDropDownGO.Changed += AskForLanguage;
        help.ActiveSelf = App.SupportChat.IsThere;
        terms.ActiveSelf = App.Config.UrlTermsOfUse.Length > 0;
        privacy.ActiveSelf = App.Config.UrlPrivacyPolicy.Length > 0;
        progression.ActiveSelf = DeveloperMode.Instance is not null;
        version.Text = NetworkManager.Instance.AppVersionDetails;
        ShowProgression();
        ShowDownload();
        ShowSocialButton();
        ShowPlayer();
        Info.ProcessInfoChange += ShowPlayer;
    }

    protected override object? Leave()
    {
        Info.ProcessInfoChange -= ShowPlayer;
        socialLogIn.End();
        return null;
    }

    /// <summary>The name may have changed.</summary>
    protected internal override void OnPopupOnTopIsClosed() => ShowPlayer();

    /// <summary>While it is drawn along, one is heard now and then.</summary>
    void HearEffects(float volume)
    {
        AudioManager.Instance.SetEffectVolume(volume);
        if (Math.Abs(volume - heard) < StepHeard) return;
        heard = volume;
        this.Play(UISoundType.Common_Selection);
    }

    void ShowPlayer()
    {
        playerName.Text = Account.DisplayName;
        publicId.Text = Text("#SETTINGS_PLAYER_ID", Info.VorskID);
        level.Text = $"{Info.Level}";
        experience.FillAmount = PlayerLevels.Share(App.Tables, Info.Level, Info.Exp);
    }

    void ShowProgression() => progressionState.Text = Preferences.GetInt(ProgressionState) == 0 ? "OFF" : "ON";

    void ShowDownload()
    {
        long bytes = UserData.GenerateAllLazyDownloadList().Sum(static archive => archive.Size);
        downloadButton.Interactable = bytes > 0;
        downloadText.Text = Text(bytes > 0 ? "#SETTINGS_DOWNLOAD" : "#SETTINGS_ALL_HERE");
        downloadSize.Text = bytes > 0 ? GameUtilities.GetSizeText((ulong)bytes) : "";
    }

    void AskForLanguage(SystemLanguage language) =>
        MessageBox.ShowYesNo(Text("#SETTINGS_LANGUAGECHANGE"), Text("#SETTINGS_LANGUAGECHANGEDESCRIPTION"), pressed =>
        {
            if (pressed != MessageBox.Buttons.Yes)
            {
                languageDropDownGO.SetLanguage(LocalizationManager.Instance.GetCurrentLanguageInfo().SystemLanguage);
                return;
            }
            Account.Language = language;
            App.UserData.SaveToLocal();
            AppStates.DefaultCallback.ForceRestart();
        });

    void Redeem(string entered)
    {
        code = entered;
        Ask(new RedeemCode(entered), _ =>
        {
            code = "";
            MessageBox.ShowOk(Text("#REDEEM_CODE"), Text("#REDEEM_CODE_SUCCESS"));
        });
    }
}
