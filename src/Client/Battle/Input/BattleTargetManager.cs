using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Keeps whom the next attack would hit, and marks him.</summary>
public sealed class BattleTargetManager
{
    readonly UnitSign marker = new(static field => field.Scene.Templates.Create("TargetMark", field));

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
        if (state.Find<UnitState>(TargetId) is { IsDead: false } target)
            marker.Show(target, fraction, target.HitRadius.ToFloat());
        else Hide();
    }

    public void Hide()
    {
        TargetId = 0;
        marker.Hide();
    }
}
