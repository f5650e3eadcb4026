using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A part of the ground where a blow lands, in the space of the map's models.</summary>
/// <param name="Origin">The middle of a circle, the point of a fan, the near end of a rectangle.</param>
/// <param name="Direction">Level and one long.</param>
/// <param name="Reach">Radius or length.</param>
/// <param name="Breadth">The width of a rectangle, or the whole opening of a fan in degrees.</param>
/// <param name="Inner">Nothing nearer than this is in the area.</param>
public readonly record struct HitArea(GroundForm Form, Vector3 Origin, Vector3 Direction, float Reach,
    float Breadth, float Inner = 0)
{
    public static HitArea Circle(Vector3 centre, float radius, float inner = 0) =>
        new(GroundForm.Circle, centre, default, radius, 360, inner);

    /// <summary>Somebody is going to run along it: its end shows where to.</summary>
    public bool IsCharge { get; init; }

    /// <summary>Where an effect stands that fills the area: at its scale a circle of radius 1 does.</summary>
    public Vector3 Middle => Form == GroundForm.Rectangle ? Origin + Direction * (Reach / 2) : Origin;

    public Vector3 Scale => Form == GroundForm.Rectangle ? new(Breadth / 2, 1, Reach / 2) : new(Reach, 1, Reach);

    /// <summary>How far its smaller side goes.</summary>
    public float Size => Form == GroundForm.Rectangle ? Math.Min(Reach, Breadth) : Reach;

    /// <summary>Gives a mark on the ground this form and place.</summary>
    /// <param name="grown">The part of its size that it has.</param>
    public void Shape(GroundShape mark, float grown = 1)
    {
        mark.Form = Form;
        mark.Radius = Reach * grown;
        mark.InnerRadius = Math.Min(Inner, Reach * grown);
        mark.Degrees = Breadth;
        mark.Size = new(Breadth, Reach * grown);
        mark.HasHead = IsCharge;
        mark.Transform.LocalPosition = Origin;
        Face(mark.Transform);
    }

    public void Face(Transform transform)
    {
        if (Direction != default) transform.LocalRotation = Angles.Look(Direction, Vector3.UnitY);
    }

    /// <summary>Whether a blow here hits somebody.</summary>
    /// <param name="radius">How wide his body is.</param>
    public bool Covers(Vector3 place, float radius)
    {
        var way = place - Origin;
        float distance = way.Length();
        if (Form != GroundForm.Rectangle && (distance > Reach + radius || distance < Inner - radius)) return false;
        if (Form == GroundForm.Circle || distance < radius) return true;
        float ahead = Vector3.Dot(way, Direction), aside = MathF.Sqrt(Math.Max(0, distance * distance - ahead * ahead));
        if (Form == GroundForm.Rectangle) return ahead > -radius && ahead < Reach + radius && aside < Breadth / 2 + radius;
        var (sin, cos) = MathF.SinCos(Breadth * MathF.PI / 360);
        bool isWithin = MathF.Atan2(aside, ahead) < Breadth * MathF.PI / 360;
        return isWithin || ahead * cos + aside * sin > 0 && aside * cos - ahead * sin < radius;
    }

    /// <summary>Where a set-up has struck; null for one that picks its targets without an area.</summary>
    public static HitArea? Of(SkillSetupInstance setup)
    {
        int level = setup.Context.LevelIndex;
        return setup switch
        {
            CircleHitArea circle => Circle(circle.Centre.OnGround(), circle.Data.GetRadius(level).ToFloat()),
            FanHitArea fan => Fan(fan.Data, fan.Area, level),
            SquareHitArea square => Rectangle(square.Data, square.Area, level),
            _ => null,
        };
    }

    /// <summary>Where a set-up is going to strike if its source goes on as it is.</summary>
    /// <param name="source">What the blow comes from.</param>
    /// <param name="cause">The action that it belongs to.</param>
    public static HitArea? Ahead(SkillSetupData setup, EntityState source, in ActionContext cause, GameState state)
    {
        int level = cause.LevelIndex;
        var target = state.Find(cause.TargetId);
        switch (setup)
        {
            case CircleSkillSetupData circle:
                var centre = circle.GetCentre(source, target, cause.TargetPoint(state), state.Find(cause.Command.OwnerId));
                // An area that strikes only around its inner circle spares those who stand in that.
                bool sparesInner = circle.Effects.Length == 0 && circle.InnerEffects.Length == 0
                    && circle.MainTargetEffects is null;
                return Circle(centre.OnGround(), circle.GetRadius(level).ToFloat(),
                    sparesInner ? circle.GetInnerRadius(level).ToFloat() : 0);
            case FanSkillSetupData fan:
                return Fan(fan, target == null
                    ? fan.GetArea(source, cause.TargetPosition, cause.ActionId) : fan.GetArea(source), level);
            case SquareSkillSetupData square:
                return Rectangle(square, square.GetArea(source, cause.TargetPoint(state), cause.ActionId), level);
            default:
                return null;
        }
    }

    /// <summary>What a blow that runs along a line hits from one step of it to another, beside what it had hit before.</summary>
    /// <param name="first">0 is the step in which it begins.</param>
    public static HitArea Front(SelfCollideWithoutObjectParentStateData front, Vector3 start, Vector3 way, uint first, uint last)
    {
        float from = (first == 0 ? -front.Behind : front.ReachAfter(first - 1)).ToFloat();
        return new(GroundForm.Rectangle, start + way * from, way, front.ReachAfter(last).ToFloat() - from, front.Width.ToFloat());
    }

    static HitArea Fan(FanSkillSetupData data, FanArea area, int level) =>
        new(GroundForm.Fan, area.Apex.OnGround(), area.Direction.OnGround(),
        data.GetRadius(level).ToFloat(), data.GetAngle(level).ToFloat(), data.GetInnerRadius(level).ToFloat());

    static HitArea Rectangle(SquareSkillSetupData data, RectangleArea area, int level) =>
        new(GroundForm.Rectangle, area.Start.OnGround(),
        area.Direction.OnGround(), area.Length.ToFloat() - data.ShownRangeOffset.ToFloat(), data.GetWidth(level).ToFloat());
}
