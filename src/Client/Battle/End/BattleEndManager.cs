namespace Vorsk.Client;

/// <summary>Leads from a decided battle to the scene in which the heroes cheer or mourn.</summary>
public sealed class BattleEndManager : Asset
{
    const string LastResult = "Victory";

    public Template? Defeat { get; set; }
    public Template? Victory { get; set; }

    /// <summary>Seconds for which the field is still seen after a victory.</summary>
    public float VictoryDelayDuration { get; set; }
    public GameEvent? OnDefeatEvent { get; set; }
    public GameEvent? OnVictoryEvent { get; set; }
    public SlowMoManager? SlowMoManager { get; set; }

    /// <summary>Brings the last blow nearer.</summary>
    public CameraZoomTween? VictoryZoom { get; set; }

    public void ActivateVictorySlowMo(SceneObject host)
    {
        SlowMoManager?.PlayVictorySlowMo(host);
        if (ClientManager.Instance is { } client) MapSingleton.Instance?.TweenZoom(VictoryZoom, client.PlayerId);
    }

    /// <param name="host">The battle client.</param>
    public void PlayVictoryAnimation(BattleEnd end, SceneObject host)
    {
        host.After(VictoryDelayDuration, () => Begin(Victory, end, host)).Unscaled();
        OnVictoryEvent?.Raise();
    }

    public void PlayDefeatAnimation(BattleEnd end, SceneObject host)
    {
        Begin(Defeat, end, host);
        OnDefeatEvent?.Raise();
    }

    static void Begin(Template? scene, BattleEnd end, SceneObject host)
    {
        SingleInstances.Get<Preferences>().Set(LastResult, end.IsVictory ? 1 : 0);
        scene?.Create(null, root => root.Get<BattleEndHandler>()!.End = end);
    }
}
