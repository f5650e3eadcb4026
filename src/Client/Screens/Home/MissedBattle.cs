namespace Vorsk.Client;

/// <summary>
/// The last battle of several players until the player has seen its result. It is kept, as his game may end before that.
/// </summary>
public static class MissedMatch
{
    const string Stored = "MissedMatch";

    /// <summary>Empty for none.</summary>
    public static string Id
    {
        get => Preferences.GetString(Stored);
        set
        {
            Preferences.Set(Stored, value);
            Preferences.Save();
        }
    }

    static Preferences Preferences => SingleInstances.Get<Preferences>();
}

/// <summary>
/// Shows what a missed battle has brought, or the energy that is back, as soon as the server knows how it has ended.
/// </summary>
public sealed class MissedBattle : Component
{
    const float PauseSeconds = 5;

    readonly Questions questions = new();

    [Child] readonly TopBarUI topBar = null!;

    protected override void Started() => this.Every(PauseSeconds, Ask, first: 0);

    protected override void Removed() => questions.Close();

    void Ask()
    {
        if (MissedMatch.Id is not { Length: > 0 } match) return;
        questions.AskQuietly(new ViewMatchResultMessage(match), _ => Show(), code =>
        {
            if (code != NETWORKCONSTANTS.MATCH_IS_NOT_STARTED) Show();
        });
    }

    void Show()
    {
        MissedMatch.Id = "";
        topBar.UpdateInfo();
    }
}
