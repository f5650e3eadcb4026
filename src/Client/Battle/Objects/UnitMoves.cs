using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Decides which move a unit's figure shows, and how far it is.</summary>
sealed class UnitMoves(UnitController unit, MovePlayer player)
{
    /// <summary>Units in a second at which the steps of a running figure fit its pace.</summary>
    const float PaceOfRun = 4.7f;

    static readonly SkillLook NoSkill = new();

    StateLook look = new();
    SkillLook skill = NoSkill;
    StateInstance? shown;
    uint shownNumber;
    Move? move;
    PlayerActionData? command;
    int blows;
    bool isReturning, isDisarmed;
    float flinchLeft;
    BattleEffect? effect;

    public void Begin()
    {
        (shownNumber, command, move) = (0, null, player.Find("idle"));
        player.Forget();
    }

    public void End()
    {
        effect?.End();
        effect = null;
    }

    public void Pause() => player.Stop();

    /// <returns>Seconds until the figure lies.</returns>
    public float Fall()
    {
        End();
        (shownNumber, move) = (0, player.Find("death"));
        GoOn();
        return move?.Length ?? 0;
    }

    /// <summary>Lets the present move run by itself, whatever the battle does.</summary>
    public void GoOn() => player.Run(move);

    /// <summary>Whoever is struck while it has nothing better to do leans back for a moment.</summary>
    public void Flinch()
    {
        if (look.Pace == MovePace.Free && move is { Loop: true }) flinchLeft = player.Find("hit")?.Length ?? 0;
    }

    public void Rest()
    {
        move = player.Find("idle");
        GoOn();
    }

    public void Step(UnitState state, GameState world, BattleActors battle)
    {
        look = battle.Looks.State(state.Running, out shown);
        if (shown?.ViewNumber == shownNumber) return;
        (shownNumber, flinchLeft) = (shown?.ViewNumber ?? 0, 0);
        isDisarmed = state.HasStatus(StatusKind.DISARMED);
        End();
        if (shown is ActionStateInstance action) BeginAction(action, battle);
        else (skill, command, move) = (NoSkill, null, player.Find(look.Move, isDisarmed));
        effect ??= look.Pace == MovePace.Steps && look.Effect == null
            ? battle.Effects.Follow(unit.Look.Steps, unit.Transform, unit.BodyScale)
            : battle.Effects.Follow(look.Effect, unit.GetHitBox(look.At), unit.BodyScale);
    }

    /// <summary>The ground shows where the present action will strike.</summary>
    public bool Warns => skill.Warns;

    /// <summary>How high above the ground the figure is.</summary>
    public float Height { get; private set; }

    /// <summary>How much of the figure has faded away.</summary>
    public float Vanished { get; private set; }

    public StateLook OnFrame(UnitState state, GameState world, float fraction)
    {
        float progress = StepProgress.Of(shown, world.Tag, fraction), leap = skill.Height > 0 && look.Pace == MovePace.State ? skill.Height : look.Height;
        Height = leap * 4 * progress * (1 - progress);
        Vanished = look.Vanishes ? Math.Min(progress * 1.5f, 1) : 0;
        if (move == null) return look;
        flinchLeft -= Time.Delta;
        if (flinchLeft > 0) player.Run(player.Find("hit"));
        else if (look.Pace == MovePace.Steps) player.Run(move, SpeedOf(state) / PaceOfRun);
        else if (look.Pace == MovePace.Free || move.Loop) player.Run(move);
        else player.Show(move, look.Pace == MovePace.Blow ? TimeOfBlow(progress) : progress * move.Length, Time.Delta);
        return look;
    }

    void BeginAction(ActionStateInstance action, BattleActors battle)
    {
        bool isNew = action.Context.Command != command;
        if (isNew)
        {
            (command, blows, skill) = (action.Context.Command, 0, battle.Looks.Skill(action.ActionId));
            battle.Play(skill.Sound);
            if (skill.Great) MapSingleton.Instance?.TweenZoom(battle.GreatZoom, unit.PlayerID);
        }
        isReturning = !isNew && look.Pace == MovePace.Blow && IsWithoutBlow(action.Data);
        if (isReturning) return;
        if (look.Pace == MovePace.Blow)
        {
            move = player.Find(skill.Moves is [] ? look.Move : skill.Moves[Math.Min(blows++, skill.Moves.Length - 1)], isDisarmed);
            effect = battle.Effects.Follow(skill.Charge, unit.GetHitBox(MODEL_HIT_BOX.BODY), unit.BodyScale);
            return;
        }
        move = player.Find(skill.Motion != "" ? skill.Motion : look.Move, isDisarmed);
        effect = battle.Effects.Follow(skill.Trail, unit.Transform, unit.BodyScale);
    }

    /// <summary>What follows a blow and does nothing is the way back from it.</summary>
    static bool IsWithoutBlow(ActionStateData data) => data is { EnterSetups.Length: 0, EndSetups.Length: 0 };

    float TimeOfBlow(float progress)
    {
        float seconds = ((CastState)shown!).Data.Duration / 1000f;
        if (!isReturning) return MovePlayer.TimeOfBlow(move!, seconds, progress);
        float blow = MovePlayer.BlowTime(move!);
        return Math.Min(blow + progress * Math.Max(seconds, move!.Length - blow), move.Length);
    }

    static float SpeedOf(UnitState state) =>
        FVector.Distance(state.Position.Start, state.Position.End).ToFloat() * 1000 / GameLogicFacade.StepMilliseconds;
}
