using System.Numerics;
using KelGameLogic;

namespace Core;

/// <summary>A line over the field from its own place to a hero.</summary>
[Needs(typeof(Line))]
public sealed class TutorialIndicatorLine : Component
{
    static readonly Vector3 overGround = new(0, 0.06f, 0);

    /// <summary>The number of the hero. As long as he isn't there, the line has no length.</summary>
    public uint Hero { get; set; } = 200;

    protected override void LateUpdate()
    {
        Vector3 start = Transform.Position + overGround, end = start;
        var state = ClientManager.Instance?.CurrentGameState;
        foreach (uint id in state?.OwnPlayer()?.HeroIds ?? [])
            if (state!.Find<HeroState>(id)?.Entity.HeroData.HeroID == Hero && Scene.Get<BattleActors>()?.FindUnit(id) is { } unit)
                end = unit.Transform.Position + overGround;
        Get<Line>()!.Set(start, end);
    }
}
