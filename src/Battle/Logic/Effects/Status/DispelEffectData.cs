namespace KelGameLogic;

/// <summary>Ends all debuffs of the target, and its stun.</summary>
public sealed class DispelEffectData : SkillEffectData
{
    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is not UnitState target) return;
        target.ClearDebuffs();
        (target.Running as IEffectState)?.MarkForDispel();
    }
}
