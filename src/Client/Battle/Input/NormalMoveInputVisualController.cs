using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Joins a hero who was told to strike somebody out of his reach to that one, for as long as he is on his way.</summary>
public sealed class NormalMoveInputVisualController : Component
{
    const float FadeSeconds = 0.3f;

    static readonly Vector3 OverGround = new(0, 0.04f, 0);

    [Child("Way")] readonly Line attackLine = null!;
    [Child] readonly MovementIndicator goal = null!;

    public void UpdateInputUI(GameState state, HeroState hero, float percent)
    {
        var prey = FindPrey(state, hero);
        if (prey == null && attackLine.Enabled) goal.Hide(FadeSeconds);
        attackLine.Enabled = prey != null;
        if (prey == null) return;
        var field = Object.Parent!.Transform;
        var end = field.ToWorld(prey.Position.OnGround(percent) + OverGround);
        attackLine.Set(field.ToWorld(hero.Position.OnGround(percent) + OverGround), end);
        goal.Transform.Position = end;
        goal.Show();
    }

    /// <summary>A walk that is over at once needs no sign.</summary>
    static UnitState? FindPrey(GameState state, HeroState hero) =>
        hero.Running is RangeCheckState
        {
            Inner: MoveWithSpeedState,
            Context: { IsCreatedByPlayer: true, TargetId: var target },
        } way
        && state.Tag - way.StartStep >= GameLogicFacade.ToSteps(state.Logic.GameData.MoveInputVisualDelay)
            ? state.Find<UnitState>(target) : null;
}
