namespace KelGameLogic;

/// <summary>The client doesn't show the target in this step and the next one, or shows it again.</summary>
public sealed class HideMeshData : SkillEffectData<HideMeshEffect>
{
    [StorageKey("is_set_true")] public bool Hides { get; init; }
}

public sealed partial class HideMeshEffect : EffectInstance
{
    public override uint Duration => 2;

    public override void Next(GameState state) => Ended = state.Tag > StartStep;

    public override bool Absorbs(EffectInstance newcomer) => false;
}
