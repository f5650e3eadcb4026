using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Keeps whom the next attack would hit, and marks him.</summary>
public sealed class BattleTargetManager
{
    SceneObject? marker;

    /// <summary>0 for nobody.</summary>
    public uint TargetId { get; private set; }

    internal void UpdateTarget(GameState state, HeroState hero, float fraction, FInt facingAngle)
    {
        if (hero.CurrentAutoAttack is not { } attack) return;
        var place = hero.Position.OnGround(fraction);
        var range = attack.GetMaxRange(hero.GetActionLevelIndex(attack.ActionId)) + state.Logic.GameData.MagneticAttackRange;
        var foes = FoeSearch.AheadOrAround(state, hero, place.OnField(), range, facingAngle);
        if (foes.IsEmpty) Hide();
        else if (FoeSearch.Nearest(state, foes, place, fraction) is { } foe) TargetId = foe.Id;
        Mark(state, fraction);
    }

    public void Hide()
    {
        TargetId = 0;
        if (marker.Alive()) marker.ActiveSelf = false;
    }

    void Mark(GameState state, float fraction)
    {
        if (state.Find<UnitState>(TargetId) is not { IsDead: false } target || MapSingleton.Instance is not { } map)
        {
            Hide();
            return;
        }
        if (!marker.Alive()) marker = map.Scene.Templates.Create("TargetMark", map.ModelContainer);
        marker.ActiveSelf = true;
        marker.Transform.LocalPosition = target.Position.OnGround(fraction);
        marker.Transform.LocalScale = new(target.HitRadius.ToFloat() * 2);
    }
}
