namespace Vorsk.Client;

/// <summary>All heroes on stages in the gallery, each button having them do something.</summary>
public sealed class HeroStageSample : InterfaceComponent
{
    [Child] readonly SceneObject stages = null!;

    /// <summary>Battle records of heroes.</summary>
    public uint[] Heroes { get; set; } = [];

    public Template? Stage { get; set; }

    /// <summary>What they do when they have come.</summary>
    public string Arrival { get; set; } = "idle";

    public void Play(string clip) => ForAll(stage => stage[1].Play(clip));

    protected override void Started()
    {
        foreach (uint hero in Heroes)
            Stage!.Create(stages).GetInChildren<HeroStage>()![1]
                .Show(BundleNameUtil.GetHeroAssetName(hero),
                    UITextureManager.Instance.GetCharacterColorType((int)(hero / 100)).Frame, Arrival);
    }

    void ForAll(Action<HeroStage> call)
    {
        foreach (var child in stages.Children) call(child.GetInChildren<HeroStage>()!);
    }
}
