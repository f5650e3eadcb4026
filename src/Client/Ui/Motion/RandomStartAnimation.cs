namespace Vorsk.Client;

/// <summary>Begins its object's clip anywhere, so that copies of one model don't move in step.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(Animator))]
public sealed class RandomStartAnimation : Component
{
    const string Clip = "Take 001";

    protected override void Started() => Get<Animator>()!.Play(Clip, 0, Random.Shared.NextSingle());
}
