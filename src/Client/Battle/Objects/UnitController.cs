using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows a hero or a creep: its figure, the ring under it, and what lasts on it.</summary>
public sealed partial class UnitController : ClientObjectStateController
{
    /// <summary>
    /// Degrees in a second; as much as 25 in each thirtieth. Who strikes turns faster than the eye follows, but not at once.
    /// </summary>
    const float TurnSpeed = 750, QuickTurnSpeed = 2400;

    /// <summary>How much of one's own hero has faded when foes can't see it.</summary>
    const float HalfSeen = 0.45f;

    /// <summary>How clearly one's own hero is seen behind others.</summary>
    const float Glimmer = 0.4f;

    /// <summary>How much of a foe has faded who stands before one's own hero.</summary>
    const float InTheWay = 0.4f;

    static readonly FInt LongestStep = 2;

    static readonly Color Self = Color.Parse("#FFE08A"), Mate = Color.Parse("#58C8FF"), Foe = Color.Parse("#FF5A4A");

    [Child] readonly SceneObject rotationTransform = null!;
    [Child] readonly FootRing ring = null!;
    [Child] readonly SceneObject hold = null!;
    ModelNodesContainer nodes = null!;

    UnitStatuses statuses = null!;
    UnitMoves moves = null!;
    UnitBody body = null!;
    readonly ActionWarning warning = new();

    internal FighterLook Look { get; set; } = null!;

    /// <summary>The figure's size against a common one.</summary>
    public float BodyScale => body.Scale;
    public Figure Figure => nodes.ModelNode;

    /// <summary>Off for who waits beside the field, has vanished or is long dead, though blows may still find it.</summary>
    public bool IsSeen => rotationTransform.ActiveSelf;

    /// <summary>What lasts on the unit, for the interface.</summary>
    public IReadOnlyList<StatusEffectView> Statuses => statuses.Shown;

    /// <inheritdoc cref="ModelNodesContainer.GetHitBox"/>
    public Transform GetHitBox(MODEL_HIT_BOX part) => nodes.GetHitBox(part);

    /// <summary>How high above the unit's feet a part is.</summary>
    public float HeightOf(MODEL_HIT_BOX part) => GetHitBox(part).Position.Y - Transform.Position.Y;

    /// <summary>Not to be seen by the player, who sees one's own side half.</summary>
    bool IsHidden => statuses.HidesModel && !IsFriend;

    protected override void Created()
    {
        nodes = Get<ModelNodesContainer>()!;
        var player = new MovePlayer(Figure.Get<Animator>()!);
        (statuses, moves, body) = (new(this), new(this, player), new(rotationTransform, Figure, hold.Transform));
    }

    /// <summary>Units in a second. A unit that is somewhere else at once hasn't moved.</summary>
    internal static float SpeedOf(UnitState unit) =>
        HasLeapt(unit) ? 0 : FVector.Distance(unit.Position.Start, unit.Position.End).ToFloat() / ClientManager.TimeStepDuration;

    protected override void Begin(EntityState item, GameState state)
    {
        var unit = (UnitState)item;
        (hasLeft, grown) = (false, 1);
        ring.Radius = unit.HitRadius.ToFloat();
        nodes.TransformationEnd();
        nodes.TransformModel = Look.Changed;
        body.Begin(Look.Figure, ring.Radius / Look.Ring, unit.Facing.End.OnGround());
        nodes.PlaceHitBoxes(BodyScale);
        death.Undo();
        moves.Begin();
        if (unit is CreepState) Arrive();
    }

    protected override void OnStep(EntityState item, GameState state)
    {
        var unit = (UnitState)item;
        bool isDead = unit.IsDead && unit.Hp.CurrentHP == 0;
        if (isDead && !death.IsRunning && unit.Running is not CastState) Fall();
        else if (!isDead && death.IsRunning) Return();
        if (!death.IsRunning) moves.Step(unit, Battle);
        statuses.Step(unit, state, Battle);
        if (statuses.IsTransformed) nodes.TransformationStart();
        else nodes.TransformationEnd();
        ShowRing(unit, state);
        if (ring.Pointer) MapSingleton.Instance?.PlayerCameraController.TempSmoothTime = moves.CameraTime;
        rotationTransform.ActiveSelf = !unit.IsUnselected && !death.IsOver && !(IsHidden && body.IsGone);
    }

    internal override void OnFrame(EntityState item, GameState state, float fraction)
    {
        var unit = (UnitState)item;
        base.OnFrame(item, state, HasLeapt(unit) ? 1 : fraction);
        if (death.IsRunning) return;
        var look = moves.OnFrame(unit, state, fraction, Battle);
        if (moves.Warns) warning.Show(unit, state, fraction, Battle);
        else warning.End();
        body.Fade(IsHidden ? 1
            : Math.Max(statuses.HidesModel ? HalfSeen : moves.Vanished, Covers(Battle.Steered) ? InTheWay : 0));
        var facing = Vector3.Lerp(unit.Facing.Start.OnGround(), unit.Facing.End.OnGround(), fraction);
        body.Turn(facing, (look.TurnsAtOnce ? QuickTurnSpeed : TurnSpeed) * Time.Delta);
        grown = Math.Min(grown + Time.Delta / GrowSeconds, 1);
        var moved = (unit.Position.End - unit.Position.Start).OnGround();
        var push = look.Lean == 0 || moved == default ? default : Vector3.Normalize(moved) * look.Lean;
        body.Pose(push, new(0, moves.Height, 0), Ease.OutBack.At(grown));
    }

    /// <summary>Shows that the unit was struck.</summary>
    /// <param name="way">Of the blow, over the ground; none for what comes from nowhere.</param>
    public void OnHit(Vector3 way = default) => body.Reaction.Begin(way);

    /// <summary>The unit's body announces its blow as the ground does.</summary>
    /// <param name="nearness">1 when it strikes, 0 when it has.</param>
    internal void Brace(float nearness) => body.Reaction.Brace(nearness);

    /// <summary>The level is decided: those who are still there cheer or mourn.</summary>
    internal void Finish(bool hasWon)
    {
        if (!death.IsRunning) moves.Perform(hasWon ? "victory_01pre" : "defeat_01pre");
    }

    internal void GoOn() => moves.StopPerforming();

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
        body.Reaction.Advance(Time.Delta);
        if (death.IsRunning) Die();
    }

    void ShowRing(UnitState unit, GameState state)
    {
        ring.Enabled = !unit.IsDead;
        ring.Pointer = state.Find<PlayerState>(Battle.PlayerId)?.SelectedHeroId == unit.Id;
        ring.Color = ring.Pointer ? Self : IsFriend ? Mate : Foe;
        Figure.Glimmer = ring.Pointer ? Self.Faded(Glimmer) : default;
    }

    /// <summary>
    /// Whether the player sees another one only behind this one. The camera looks down, so who is tall covers more of the ground.
    /// </summary>
    bool Covers(UnitController? other)
    {
        const float slope = 0.78f;
        if (other is null || other == this || IsFriend) return false;
        var way = other.Transform.LocalPosition - Transform.LocalPosition;
        float height = Figure.Top - Transform.Position.Y;
        return way.Z > 0 && way.Z < height * slope && MathF.Abs(way.X) < ring.Radius + other.ring.Radius / 2;
    }

    /// <summary>Nobody runs as fast as this: the unit is somewhere else at once.</summary>
    static bool HasLeapt(UnitState unit) => FVector.Distance(unit.Position.Start, unit.Position.End) > LongestStep;
}
