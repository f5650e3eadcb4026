using System.Collections;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Following a relay: the distance to its newest step, and what is done when it grows or shrinks.</summary>
public partial class ClientManager
{
    const string CatchingUp = "#CATCHING_UP", Connecting = "#CONNECTING";

    readonly BroadcastPace pace = new(TimeStepDuration);
    readonly Dictionary<uint, string> serverHashes = [];
    Routine? mainFlow;

    /// <summary>The newest step that a broadcast has closed.</summary>
    public uint ServerTag { get; private set; }

    /// <summary>How many steps behind the newest one the client wants to be, and how far from that it may stray.</summary>
    public int ClientDelayInTag { get; set; } = 5;
    public int TolerantTag { get; set; } = 1;

    /// <summary>So many steps more, and the client makes up for them at once, in groups. Until then it only hurries.</summary>
    public int MaxTagDelayForCatchUp { get; set; } = 50;
    public int CatchupGroupCount { get; set; } = 10;

    /// <summary>So many steps without word from the relay, and the client waits.</summary>
    public int MaxTagForConnectionLost { get; set => field = Math.Max(value, (int)GameLogicFacade.SnapshotMargin + 2); } = 50;

    /// <summary>How many worlds the battle keeps here: an order that comes after a silence looks back from where it began.</summary>
    public uint Worlds => OrderDelay.Worlds + (uint)MaxTagForConnectionLost;

    /// <summary>How many steps the client was behind when it last looked; less than 0 when it ran ahead.</summary>
    public int ActualClientDelay { get; private set; }

    /// <summary>The text key of what the player is told while the battle waits or hurries; null for nothing.</summary>
    public string? Notice { get; private set; }
    public event Action<string?>? NoticeChanged;

    /// <summary>Many steps are computed for each picture, so single blows can't be followed, only what they lead to.</summary>
    public bool IsCatchingUp => Notice == CatchingUp;

    /// <summary>MD5 of the server's worlds by step, as far as it has sent them.</summary>
    public IReadOnlyDictionary<uint, string> ServerHashes => serverHashes;

    /// <summary>Milliseconds that an order takes to the relay and back.</summary>
    public virtual int GetPing() => 0;

    /// <summary>The step in which an order is executed that the player gives while this one is shown.</summary>
    public uint GetExeTag(uint tag)
    {
        int excess = Math.Max(0, (int)(ServerTag - ClientTag) - ClientDelayInTag);
        int onTheWay = (int)MathF.Ceiling(GetPing() / (float)GameLogicFacade.StepMilliseconds);
        return tag + (uint)(excess + onTheWay) + 2;
    }

    /// <summary>The battle has ended here, but not yet for the relay: an order that comes late may take it up again.</summary>
    bool IsEndUncertain => GameLogic is { IsRunning: false } && ServerTag < ClientTag;

    bool HasEnded => GameLogic is not { IsRunning: true } && !IsEndUncertain;

    /// <summary>
    /// Takes a step's broadcast. They come in order; once there are enough, the battle begins to run. A client that was not able
    /// to start the battle ignores them.
    /// </summary>
    protected internal void ReceiveBroadcastData(StepBroadcast? data)
    {
        if (data is null || GameLogic is not { CurrentStep: > 0 } logic) return;
        pace.Add(data.ServerTag, Scene.Clock.UnscaledNow);
        ServerTag = data.ServerTag;
        if (data.Hashes != null)
            foreach (var (tag, hash) in data.Hashes) serverHashes[tag] = hash;
        logic.ReceiveBroadcast(data);
        if (ServerTag > ClientDelayInTag) mainFlow ??= RunPart(ClientMain());
    }

    IEnumerator ClientMain()
    {
        OnGameStart();
        ProceedState();
        float elapsed = 0, next = pace.AverageStep;
        while (!HasEnded)
        {
            float current = next;
            if (elapsed >= next)
            {
                elapsed = TakeSteps(elapsed - next);
                current = next = pace.AverageStep;
                MeasureDelay();
                if (ActualClientDelay > ClientDelayInTag + MaxTagDelayForCatchUp)
                {
                    yield return CatchUp();
                    elapsed = 0;
                }
                else if (ClientDelayInTag > ActualClientDelay + MaxTagForConnectionLost || IsEndUncertain)
                    yield return WaitForBroadcasts();
                else if (ActualClientDelay > ClientDelayInTag + TolerantTag) next /= 2;
                else if (ActualClientDelay + TolerantTag < ClientDelayInTag) next += Time.Delta;
            }
            if (HasEnded) break;
            UpdateVisual(Math.Min(elapsed / current, 1));
            elapsed += Time.Delta;
            yield return null;
        }
        if (GameLogic != null) OnGameLogicEnd();
    }

    /// <summary>Computes the step that is due and those that have become due since.</summary>
    /// <returns>The time left over.</returns>
    float TakeSteps(float elapsed)
    {
        ProceedState();
        for (; elapsed >= pace.AverageStep && GameLogic!.IsRunning; elapsed -= pace.AverageStep) ProceedState();
        return elapsed;
    }

    void MeasureDelay() => ActualClientDelay = (int)(ServerTag - ClientTag);

    IEnumerator CatchUp()
    {
        Announce(CatchingUp);
        for (int steps = 1; ActualClientDelay > ClientDelayInTag && GameLogic is { IsRunning: true }; steps++)
        {
            MeasureDelay();
            ProceedState();
            if (steps % CatchupGroupCount != 0) continue;
            UpdateVisual(0);
            yield return null;
        }
        Announce(null);
    }

    IEnumerator WaitForBroadcasts()
    {
        Announce(Connecting);
        while (ActualClientDelay < ClientDelayInTag && !HasEnded)
        {
            MeasureDelay();
            yield return null;
        }
        Announce(null);
    }

    void Announce(string? notice)
    {
        Notice = notice;
        NoticeChanged?.Invoke(notice);
    }
}
