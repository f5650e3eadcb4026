using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows a hero or a creep: its figure, the ring under it, and what lasts on it.</summary>
public sealed class UnitController : ClientObjectStateController
{
    /// <summary>Degrees in a second; as much as 25 in each thirtieth.</summary>
    const float TurnSpeed = 750;

    /// <summary>How much of one's own hero is left when foes can't see it, and how long one takes to be whole again.</summary>
    const float HalfSeen = 0.45f, ReturnSeconds = 0.2f;

    static readonly FInt LongestStep = 2;

    static readonly Color Self = Color.Parse("#FFE08A"), Mate = Color.Parse("#58C8FF"), Foe = Color.Parse("#FF5A4A");

    [Child] readonly SceneObject rotationTransform = null!;
    [Child] readonly Figure model = null!;
    [Child] readonly FootRing ring = null!;
    [Child] readonly SceneObject body = null!;
    [Child] readonly SceneObject head = null!;

    UnitStatuses statuses = null!;
    UnitMoves moves = null!;
    HitFlash flash = null!;
    Death death = null!;
    readonly ActionWarning warning = new();
    float vanished;
    bool hasLeft;

    internal FighterLook Look { get; set; } = null!;

    /// <summary>The figure's size against a common one.</summary>
    public float BodyScale { get; private set; } = 1;
    public Figure Figure => model;

    /// <summary>What lasts on the unit, for the interface.</summary>
    public IReadOnlyList<StatusEffectView> Statuses => statuses.Shown;

    /// <summary>Parts of the figure that effects hold on to.</summary>
    public Transform GetHitBox(MODEL_HIT_BOX part) => part switch
    {
        MODEL_HIT_BOX.BODY => body.Transform,
        MODEL_HIT_BOX.HEAD => head.Transform,
        _ => Transform,
    };

    protected override void Created()
    {
        var player = new MovePlayer(model.Get<Animator>()!);
        (statuses, moves, flash, death) = (new(this), new(this, player), new(model), new(model));
    }

    protected override void Begin(EntityState item, GameState state)
    {
        var unit = (UnitState)item;
        (hasLeft, vanished) = (false, 0);
        float radius = unit.HitRadius.ToFloat();
        BodyScale = radius / Look.Ring;
        model.Model = Look.Figure;
        model.Transform.LocalScale = new(BodyScale);
        ring.Radius = radius;
        PlaceHitBoxes();
        death.Undo();
        flash.Clear();
        moves.Begin();
        Turn(unit.Facing.End.OnGround(), float.PositiveInfinity);
        if (unit is CreepState) Battle.Effects.Play(Look.Arrival, Transform.LocalPosition, scale: BodyScale);
    }

    protected override void OnStep(EntityState item, GameState state)
    {
        var unit = (UnitState)item;
        bool isDead = unit.IsDead && unit.Hp.CurrentHP == 0;
        if (isDead && !death.IsRunning && unit.Running is not CastState) Fall();
        else if (!isDead && death.IsRunning) death.Undo();
        if (!death.IsRunning) moves.Step(unit, state, Battle);
        statuses.Step(unit, state, Battle);
        ShowRing(unit, state);
        rotationTransform.ActiveSelf = !unit.IsUnselected && !death.IsOver && (IsFriend || !statuses.HidesModel);
    }

    internal override void OnFrame(EntityState item, GameState state, float fraction)
    {
        // Nobody runs as fast as this: the unit is somewhere else at once.
        bool leapt = FVector.Distance(item.Position.Start, item.Position.End) > LongestStep;
        base.OnFrame(item, state, leapt ? 1 : fraction);
        if (death.IsRunning) return;
        var unit = (UnitState)item;
        var look = moves.OnFrame(unit, state, fraction);
        model.Transform.LocalPosition = new(0, moves.Height, 0);
        if (moves.Warns) warning.Show(unit, state, fraction, Battle);
        else warning.End();
        Fade(statuses.HidesModel ? HalfSeen : moves.Vanished);
        Turn(unit.Facing.End.OnGround(), look.TurnsAtOnce ? float.PositiveInfinity : TurnSpeed * Time.Delta);
    }

    /// <summary>Shows that the unit was struck.</summary>
    public void OnHit()
    {
        flash.Begin();
        if (!IsHero && !IsBoss) moves.Flinch();
    }

    internal override void Leave()
    {
        hasLeft = true;
        statuses.Clear();
        moves.End();
        ring.Enabled = false;
        if (!death.IsRunning) Fall();
    }

    internal override void Rest()
    {
        if (!death.IsRunning) moves.Rest();
    }

    protected override void Update()
    {
        if (Battle.IsPaused)
        {
            moves.Pause();
            return;
        }
        flash.Advance(Time.Delta);
        if (!death.IsRunning) return;
        moves.GoOn();
        death.Advance(Time.Delta);
        if (!death.IsOver) return;
        if (rotationTransform.ActiveSelf) Battle.Effects.Play(Look.Remains, Transform.LocalPosition, scale: BodyScale);
        rotationTransform.ActiveSelf = false;
        if (hasLeft) Release();
    }

    /// <summary>Goes quickly, but comes back bit by bit.</summary>
    void Fade(float wanted)
    {
        vanished = Math.Max(wanted, vanished - Time.Delta / ReturnSeconds);
        model.Dissolve = vanished;
    }

    void Fall()
    {
        warning.End();
        death.Begin(moves.Fall());
        Battle.Play(IsHero ? "fallen" : "foe-fallen");
    }

    void ShowRing(UnitState unit, GameState state)
    {
        ring.Enabled = !unit.IsDead;
        ring.Pointer = state.Find<PlayerState>(Battle.PlayerId)?.SelectedHeroId == unit.Id;
        ring.Color = ring.Pointer ? Self : IsFriend ? Mate : Foe;
    }

    void Turn(Vector3 direction, float degrees)
    {
        if (direction == default) return;
        var transform = rotationTransform.Transform;
        var wanted = Angles.Look(direction, Vector3.UnitY);
        float away = 2 * MathF.Acos(Math.Min(MathF.Abs(Quaternion.Dot(transform.LocalRotation, wanted)), 1)) * 180 / MathF.PI;
        transform.LocalRotation = away <= degrees ? wanted : Quaternion.Slerp(transform.LocalRotation, wanted, degrees / away);
    }

    void PlaceHitBoxes()
    {
        var toRoot = Transform.Position;
        body.Transform.Position = model.Place(Joint.Torso).Translation + new Vector3(0, 0.3f * BodyScale, 0);
        head.Transform.Position = new Vector3(toRoot.X, model.Place(Joint.Head).Translation.Y + 0.75f * BodyScale, toRoot.Z);
    }
}
