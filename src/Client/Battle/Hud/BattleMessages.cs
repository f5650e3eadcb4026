namespace Vorsk.Client;

/// <summary>Short texts over the field.</summary>
public sealed class BattleMessages : Component
{
    const float GameMessageSeconds = 1.5f;

    [Child] readonly SceneObject message = null!;
    [Child("Message/MessageText")] readonly Label messageText = null!;
    [Child] readonly Label gameMessageText = null!;
    [Child] readonly Label readyGo = null!;

    /// <summary>Shows a text until it is taken back, as while the connection is lost.</summary>
    public void EnableMessage(string text)
    {
        messageText.Text = Interface.Current.Translate(text);
        message.ActiveSelf = true;
    }

    public void DisableMessage() => message.ActiveSelf = false;

    /// <summary>Shows a short text until nothing newer has come for a moment.</summary>
    /// <remarks>Spare: for code.</remarks>
    public void SetGameMessage(string text)
    {
        gameMessageText.Text = text;
        gameMessageText.Object.StopTweens();
        gameMessageText.Object.After(GameMessageSeconds, () => gameMessageText.Text = "").Unscaled();
    }

    /// <summary>Calls a word across the field.</summary>
    /// <param name="word">The key of its text.</param>
    public void Announce(string word)
    {
        readyGo.Text = Interface.Current.Translate(word);
        readyGo.Get<Animator>()!.Play("Call", time: 0);
    }
}
