using KelGameLogic;

namespace Vorsk.Client;

/// <summary>How a unit is seen to come, to fall, to come back from the dead and to go.</summary>
public sealed partial class UnitController
{
    const float GrowSeconds = 0.25f, DissolveSeconds = 1;

    /// <summary>How far from its feet the middle of a fallen figure is.</summary>
    const float LyingMiddle = 0.6f;

    readonly Death death = new();
    float grown;
    bool hasLeft;

    internal override void Leave()
    {
        hasLeft = true;
        if (!death.IsRunning) Fall();
        statuses.Clear(Battle);
        moves.End();
        ring.Enabled = false;
    }

    internal override void ComeBack() => hasLeft = false;

    /// <summary>It has been seen coming already, as in a cut scene.</summary>
    internal void SkipArrival()
    {
        grown = 1;
        body.Pose(default, default);
    }

    void Arrive()
    {
        grown = 0;
        Battle.Effects.Play(Look.Arrival ?? Battle.Looks.Everybody.Arrival, Transform.LocalPosition, scale: BodyScale);
    }

    void Fall()
    {
        warning.End();
        // Whoever was hidden is seen to fall.
        if (IsHidden) rotationTransform.ActiveSelf = true;
        if (moves.LeavesNoBody) death.Begin(0, 0);
        else death.Begin(moves.Perform("death"), DissolveSeconds);
        Battle.Play(IsHero ? "fallen" : IsBoss ? "boss-fallen" : "foe-fallen");
        if (LogicController is CreepEntity creep) Battle.ShowFall(creep, Transform.LocalPosition, BodyScale);
    }

    /// <summary>Falls on its back, away from what struck it.</summary>
    void Die()
    {
        moves.GoOn();
        bool hadFallen = death.HasFallen;
        death.Advance(Time.Delta);
        body.Fade(death.Dissolved);
        var way = body.Reaction.Way == default ? body.Back : body.Reaction.Way;
        body.Turn(-way, QuickTurnSpeed * Time.Delta);
        body.Pose(default, way * death.Distance);
        float away = death.Distance > 0 ? death.Distance + LyingMiddle * BodyScale : 0;
        if (death.HasFallen && !hadFallen && rotationTransform.ActiveSelf)
            Battle.Leave(Look, Transform.LocalPosition + way * away, BodyScale);
        if (!death.IsOver) return;
        rotationTransform.ActiveSelf = false;
        if (hasLeft) Release();
    }

    /// <summary>The unit is back from the dead.</summary>
    void Return()
    {
        death.Undo();
        moves.Begin();
        Arrive();
    }
}
