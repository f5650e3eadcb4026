namespace Vorsk.Client;

/// <summary>A battle of several players whose end the player doesn't see, as he was thrown out or it never began.</summary>
public sealed record MissedMatch(string Id);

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
        if (SingleInstances.Find<MissedMatch>() is not { } match) return;
        questions.AskQuietly(new ViewMatchResultMessage(match.Id), _ => Show(), code =>
        {
            if (code != NETWORKCONSTANTS.MATCH_IS_NOT_STARTED) Show();
        });
    }

    void Show()
    {
        SingleInstances.Remove<MissedMatch>();
        topBar.UpdateInfo();
    }
}
