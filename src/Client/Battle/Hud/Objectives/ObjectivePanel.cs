using System.Collections;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The list of objectives behind both layouts. It opens when the player asks for it, when an objective is reached, and while
/// gathered things fly to it; and it closes by itself.
/// </summary>
public sealed class ObjectivePanel
{
    public const int MaxItemCount = 2;
    const float FadeTime = 0.2f, StayOpenDuration = 4;

    enum Phase { Closed, Opening, Opened, Permanent, Closing }

    /// <summary>In the order in which they were first written.</summary>
    readonly List<(uint Key, ObjectiveUIData Data)> dataMap = [];
    readonly List<ObjectiveUIData> shown = [];
    Phase phase;
    bool clicked, openPermanently, openByPlayer, startedDisplay;
    float openFor;

    /// <summary>How much of the list is to be seen, from 0 to 1.</summary>
    public float Alpha { get; private set; }
    public bool IsOpen => phase is not Phase.Closed and not Phase.Closing;

    /// <summary>The first ones that are still to be reached, or were just now.</summary>
    public IReadOnlyList<ObjectiveUIData> Shown => shown;

    /// <summary>The text of the first one that isn't reached.</summary>
    public string? FirstMissed => shown.Find(static data => !data.IsReached)?.Description;

    /// <param name="key">The node of the level's script that asks for it. Written again, its text is brought up to date.</param>
    public void AddUIData(uint key, string description, bool triggerOnFinished,
        bool showOnPreConditionTriggered, ObjectiveKind type)
    {
        var data = Find(key);
        if (data == null)
        {
            if (!triggerOnFinished) return;
            dataMap.Add((key, data = new()));
        }
        (data.Description, data.TriggerOnFinished, data.ObjectiveTypeEnum) = (description, triggerOnFinished, type);
        (data.ShowOnPreConditionTriggered, data.PreConditionTriggered) = (showOnPreConditionTriggered, false);
    }

    public void UpdateTriggeredState(uint key, bool triggered) => Find(key)?.SetTriggered(triggered);

    /// <summary>The player asks for the list, or has seen enough of it.</summary>
    public void OnClicked() => clicked = phase is Phase.Closed or Phase.Opened;

    /// <summary>Keeps the list open until everything has arrived that flies to it.</summary>
    public void OpenObjectivePermanently() => openPermanently = true;

    /// <summary>Whether an objective of the level counts such things.</summary>
    public bool Counts(ObjectiveKind kind) => dataMap.Exists(item => item.Data.ObjectiveTypeEnum == kind);

    /// <summary>Waits until no objective shows any more that it was reached.</summary>
    /// <param name="next">What is done then.</param>
    public IEnumerator WaitForObjectiveAnimation(IEnumerator? next = null)
    {
        while (dataMap.Exists(static item => item.Data.IsRunning)) yield return null;
        if (next is not null) yield return next;
    }

    /// <summary>Forgets all objectives, when the level is left.</summary>
    public void Clear() => dataMap.Clear();

    /// <param name="hasAllArrived">Nothing flies to the list any more.</param>
    public void Advance(float seconds, bool hasAllArrived)
    {
        foreach (var (_, data) in dataMap) data.Advance(seconds);
        switch (phase)
        {
            case Phase.Closed when clicked || openPermanently || dataMap.Exists(static item => item.Data.IsPending):
                Open(byPlayer: clicked);
                break;
            case Phase.Opening when (Alpha = Math.Min(1, Alpha + seconds / FadeTime)) == 1:
                phase = openPermanently ? Phase.Permanent : Phase.Opened;
                openPermanently = false;
                break;
            case Phase.Permanent when hasAllArrived:
                (phase, openByPlayer) = (Phase.Opened, true);
                break;
            case Phase.Opened when StayOpen(seconds):
                (phase, clicked) = (Phase.Closing, false);
                break;
            case Phase.Closing when openPermanently:
                Open(byPlayer: false);
                break;
            case Phase.Closing when (Alpha = Math.Max(0, Alpha - seconds / FadeTime)) == 0:
                phase = Phase.Closed;
                break;
        }
        Select();
    }

    void Open(bool byPlayer)
    {
        phase = Phase.Opening;
        (openByPlayer, clicked, startedDisplay, openFor) = (byPlayer, false, false, 0);
    }

    /// <returns>Whether it is time to close.</returns>
    bool StayOpen(float seconds)
    {
        bool isShowing = false;
        foreach (var (_, data) in dataMap)
        {
            startedDisplay |= data.Start();
            isShowing |= data.IsRunning;
        }
        openFor += seconds;
        return clicked || (openByPlayer ? openFor >= StayOpenDuration : startedDisplay && !isShowing);
    }

    void Select()
    {
        shown.Clear();
        foreach (var (_, data) in dataMap)
            if (shown.Count < MaxItemCount && data.IsListed) shown.Add(data);
    }

    ObjectiveUIData? Find(uint key)
    {
        foreach (var (known, data) in dataMap)
            if (known == key) return data;
        return null;
    }
}
