using System.Collections;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Runs every battle of a player alone: the orders go straight into the simulation, which advances with the frames' time.</summary>
public sealed class TutorialClientManager : ClientManager
{
    const uint SnapshotCount = 10;
    bool isPaused;

    /// <summary>The battle is broken off at this step.</summary>
    public uint EndTag { get; set; } = 1000;

    public override bool IsPaused => isPaused;

    public override void SendPlayerActionDataToServer(PlayerActionData data, int potentialEnergyUse = 0) => GameLogic?.Inbox.Add(data);

    public override void Pause(bool isBattleFx)
    {
        isPaused = true;
        PauseInput();
        PauseViews(true);
    }

    public override void Resume(bool isBattleFx)
    {
        isPaused = false;
        ResumeInput();
        PauseViews(false);
    }

    public override IEnumerator InitFlow()
    {
        yield return base.InitFlow();
        if (!GameLogic!.StartBattle(BattleRoomInfoDataManager.Instance.Data, SnapshotCount)) yield break;
        BeginViews();
        yield return Main();
    }

    IEnumerator Main()
    {
        float elapsed = 0;
        while (GameLogic is { IsRunning: true } && ClientTag < EndTag)
        {
            if (!isPaused)
            {
                int steps = (int)(elapsed / TimeStepDuration);
                for (int i = 1; i <= steps && GameLogic.IsRunning; i++)
                {
                    elapsed -= TimeStepDuration;
                    ProceedState();
                }
                UpdateVisual(elapsed / TimeStepDuration);
                elapsed += Time.Delta;
            }
            yield return null;
        }
        EndViews();
    }
}
