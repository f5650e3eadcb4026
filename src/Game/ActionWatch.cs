using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>
/// Shows one by one what a fighter can do, and by request saves each as a sheet of pictures a tenth of a second apart.
/// </summary>
sealed class ActionWatch : IGamePart
{
    /// <summary>A tenth of a second.</summary>
    public const int FramesPerPicture = 3;

    /// <summary>
    /// Seconds for the last foes to be gone, for new ones to arrive, and for an action with what it leaves behind.
    /// </summary>
    const float Clearing = 1.2f, Arriving = 0.6f, Acting = 1.2f, LongestActing = 6;

    const float Moment = 0.1f;

    readonly GameHost host;
    readonly GameOptions options;
    readonly ActionStage stage;
    readonly string fighter;
    readonly string[] actions;
    readonly IEnumerator<float> show;
    PictureSheet? sheet;
    float wait;

    /// <exception cref="FormatException">Nobody is called that, or nobody does that.</exception>
    public ActionWatch(GameHost host, GameOptions options)
    {
        (this.host, this.options) = (host, options);
        string[] path = options.Watch!.Split('/');
        stage = new(fighter = path[0]);
        string[] known = [.. stage.Actions];
        actions = path.Length == 1 ? known : path[1].Split('+');
        foreach (string action in actions)
            if (!known.Contains(action))
                throw new FormatException($"{fighter} has no '{action}', but {string.Join(", ", known)}.");
        show = Show();
        host.Scene.Load("BattleScene");
    }

    public void Update(float seconds)
    {
        if (!ActionStage.IsRunning) return;
        ActionStage.SendMissionAway();
        sheet?.Add(host.Window, seconds);
        wait -= seconds;
        if (wait > 0) return;
        if (show.MoveNext()) wait = show.Current;
        else host.Window.Closing = true;
    }

    /// <returns>Seconds until it goes on.</returns>
    IEnumerator<float> Show()
    {
        do
        {
            foreach (string action in actions)
            {
                ActionStage.Clear();
                while (!stage.Call(action)) yield return 0;
                yield return Clearing;
                stage.SetUp(action);
                yield return Arriving;
                stage.Start(action);
                if (options.Shots != null) sheet = new();
                yield return Acting;
                for (float age = Acting; age < LongestActing && stage.IsActing; age += Moment) yield return Moment;
                sheet?.Save(Path.Combine(options.Shots!, $"{fighter}-{action}.png"));
                sheet = null;
            }
        }
        while (!options.ExitAtEnd && options.Shots == null);
    }
}
