namespace Vorsk.Engine;

/// <summary>A clip that takes members of components through values at given times.</summary>
sealed class KeyedClip : Clip
{
    public IReadOnlyList<Track> Tracks { get; init; } = [];

    protected internal override Motion Bind(SceneObject root) => new Together([.. Tracks.Select(t => t.Bind(root))]);

    sealed class Together(Motion[] motions) : Motion
    {
        public override void Capture()
        {
            foreach (var motion in motions) motion.Capture();
        }

        public override void Apply(float time, float weight)
        {
            foreach (var motion in motions) motion.Apply(time, weight);
        }
    }
}
