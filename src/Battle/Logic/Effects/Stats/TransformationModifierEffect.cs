namespace KelGameLogic;

/// <summary>
/// The changed stat of a transformed hero. It lasts until the transformation ends it with <see cref="UnitStats.End"/>.
/// </summary>
public sealed partial class TransformationModifierEffect : ValueEffectInstance
{
    /// <param name="factor">0 leaves the stat unchanged.</param>
    public void Init(UnitEntity owner, in ActionContext context, SkillEffectData data, uint startStep, FInt factor)
    {
        Init(owner, context, data, startStep);
        AllowDuplicate = true;
        Change = StatChange.By(factor == 0 ? FInt.One : factor);
    }

    public override void Next(GameState state) { }

    /// <summary>The stat is the hero's own again in the same step.</summary>
    public override void Remove()
    {
        base.Remove();
        Change = StatChange.None;
    }
}
