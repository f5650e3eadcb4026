using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Decides which move a unit's figure shows, and how far it is.</summary>
sealed class UnitMoves(UnitController unit, MovePlayer player)
{
    const string Standing = "idle";
    static readonly SkillLook NoSkill = new();

    readonly Gait gait = new(unit, player);
    StateLook look = new();
    SkillLook skill = NoSkill;
    StateInstance? shown;

    /// <summary>
    /// When the shown state began, and what it is. Steps that run again, since an order came late, make the same state anew.
    /// </summary>
    (uint Step, object? What) begun;

    Move? move, stand;
    /// <summary>
    /// The present action, which a unit may begin again and again, and when its order was carried out.
    /// </summary>
    (uint Action, uint ExeTag) order;
    int blows;
    bool isReturning, isDisarmed, isPerforming;
    BattleEffect? effect;

    /// <summary>Seconds that the camera takes to follow; null for the usual ones.</summary>
    public float? CameraTime => isPerforming ? null : look.CameraTime;

    /// <summary>The ground shows where the present action will strike.</summary>
    public bool Warns => skill.Warns;

    /// <summary>Who dies by the present action is gone at once.</summary>
    public bool LeavesNoBody => skill.LeavesNoBody;

    /// <summary>How high above the ground the figure is.</summary>
    public float Height { get; private set; }

    /// <summary>How much of the figure has faded away.</summary>
    public float Vanished { get; private set; }

    public void Begin()
    {
        (begun, order, isPerforming, Height) = (default, default, false, 0);
        move = stand = player.Find(Standing);
        gait.Begin();
        player.Forget();
    }

    public void End()
    {
        effect?.End();
        effect = null;
        gait.End();
    }

    public void Pause() => player.Stop();

    /// <summary>Does something that the battle knows nothing of, until it begins anew.</summary>
    /// <returns>Seconds until the move is over.</returns>
    public float Perform(string name)
    {
        End();
        (begun, isPerforming, move, skill, Height) = (default, true, player.Find(name), NoSkill, 0);
        GoOn();
        return move?.Length ?? 0;
    }

    public void StopPerforming() => isPerforming = false;

    /// <summary>Nothing happens any more: the figure ends what it performs, or else stands.</summary>
    public void Rest()
    {
        if (!isPerforming) Perform(Standing);
    }

    /// <summary>Lets the present move run by itself, whatever the battle does.</summary>
    public void GoOn() => player.Run(move);

    public void Step(UnitState state, BattleActors battle)
    {
        look = battle.Looks.State(state.Running, out shown);
        (uint, object?) now = shown is null ? default
            : (shown.StartStep, shown is ActionStateInstance { Data: var data } ? data : shown.GetType());
        if (isPerforming || now == begun) return;
        begun = now;
        isDisarmed = state.HasStatus(StatusKind.DISARMED);
        stand = player.Find(Standing, isDisarmed);
        effect?.End();
        effect = null;
        if (shown is ActionStateInstance action) BeginAction(action, battle);
        else (skill, order, move) = (NoSkill, default, player.Find(look.Move, isDisarmed));
        effect ??= battle.Effects.Follow(look.Effect, unit.GetHitBox(look.At), unit.BodyScale);
        effect?.Hold();
    }

    public StateLook OnFrame(UnitState state, GameState world, float fraction, BattleActors battle)
    {
        float progress = StepProgress.Of(shown, world.Tag, fraction);
        Vanished = look.Vanishes ? Math.Min(progress * 1.5f, 1) : 0;
        if (isPerforming)
        {
            GoOn();
            return look;
        }
        float leap = skill.Height > 0 && look.Pace == MovePace.State ? skill.Height : look.Height;
        Height = leap == 0 ? 0 : leap * look.HeightAt(progress);
        if (look.Pace == MovePace.Steps)
        {
            gait.Show(UnitController.SpeedOf(state), move, stand, battle.Effects);
            return look;
        }
        gait.End();
        if (move == null) return look;
        if (look.Pace == MovePace.Free || move.Loop) player.Run(move);
        // Some know how far they are only for whole steps; the figure takes as long to get there.
        else player.Show(move, look.Pace == MovePace.Blow ? TimeOfBlow(progress) : progress * move.Length,
            shown is SpeedCustomFrameMoveState ? Math.Max(ClientManager.TimeStepDuration, Time.Delta) : Time.Delta);
        return look;
    }

    void BeginAction(ActionStateInstance action, BattleActors battle)
    {
        var present = (action.ActionId, action.Context.ExeTag);
        bool isNew = present != order;
        if (isNew)
        {
            (order, blows, skill) = (present, 0, battle.Looks.Skill(action.ActionId));
            battle.Play(skill.Sound);
            if (skill.Great) MapSingleton.Instance?.TweenZoom(battle.GreatZoom, unit.PlayerID);
        }
        isReturning = !isNew && look.Pace == MovePace.Blow && IsWithoutBlow(action.Data);
        if (isReturning) return;
        if (look.Pace == MovePace.Blow)
        {
            isReturning = skill.AtOnce;
            move = player.Find(skill.Moves is []
                ? look.Move : skill.Moves[Math.Min(blows++, skill.Moves.Length - 1)], isDisarmed);
            effect = battle.Effects.Follow(skill.Charge, unit.GetHitBox(MODEL_HIT_BOX.BODY), unit.BodyScale);
            return;
        }
        move = player.Find(skill.Motion != "" ? skill.Motion : look.Move, isDisarmed);
        effect = battle.Effects.Follow(skill.Trail,
            unit.GetHitBox(skill.Height > 0 ? MODEL_HIT_BOX.BODY : MODEL_HIT_BOX.FEET), unit.BodyScale);
    }

    /// <summary>What follows a blow and does nothing is the way back from it.</summary>
    static bool IsWithoutBlow(ActionStateData data) => data is { EnterSetups.Length: 0, EndSetups.Length: 0 };

    float TimeOfBlow(float progress)
    {
        float seconds = shown is CustomFrameCastState part
            ? part.Length * ClientManager.TimeStepDuration : ((CastState)shown!).Data.Duration / 1000f;
        if (!isReturning) return MovePlayer.TimeOfBlow(move!, seconds, progress);
        float blow = MovePlayer.BlowTime(move!);
        return Math.Min(blow + progress * Math.Max(seconds, move!.Length - blow), move.Length);
    }
}
