using System.Collections;

namespace Core.UI;

/// <summary>Plays one film on the picture of its object. What it reports comes within frames.</summary>
[Needs(typeof(RawImage))]
public abstract class VideoPlayer : InterfaceComponent
{
    public const string SoundEnding = ".ogg";

    /// <summary>The name of the film, or the path of its file.</summary>
    [NotAuthored] public string Source { get; set; } = "";

    public bool IsLooping { get; set; }
    public bool IsPrepared { get; private set; }
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since the film's start.</summary>
    [NotAuthored] public double PlaybackTime { get; set; }

    /// <summary>What is heard with the film; null for a silent one.</summary>
    public abstract SoundClip? Sound { get; }

    /// <summary>Width of the picture divided by its height; null for one that takes any shape.</summary>
    public virtual float? Ratio => null;

    public event Action<VideoPlayer>? PrepareCompleted, LoopPointReached, Failed;

    /// <summary>Seconds.</summary>
    protected abstract double Length { get; }

    protected RawImage Picture => Get<RawImage>()!;

    public void Prepare() => Run(Preparing());

    public void Play()
    {
        IsPlaying = true;
        Show(PlaybackTime);
    }

    /// <summary>Opens the film, so that its first picture can be shown at once.</summary>
    protected abstract IEnumerator Load();

    protected abstract void Show(double time);

    protected override void Update()
    {
        if (!IsPlaying) return;
        PlaybackTime += Time.Delta;
        bool isOver = PlaybackTime >= Length;
        if (isOver) PlaybackTime = IsLooping ? PlaybackTime % Length : Length;
        if (!TryShow())
        {
            Failed?.Invoke(this);
            return;
        }
        if (!isOver) return;
        IsPlaying = IsLooping;
        LoopPointReached?.Invoke(this);
    }

    bool TryShow()
    {
        try
        {
            Show(PlaybackTime);
            return true;
        }
        catch (InvalidDataException e)
        {
            Log.Error(e);
            return false;
        }
    }

    IEnumerator Preparing()
    {
        bool hasFailed = false;
        var loading = new Flow(Load()) { WillContinueOnExceptions = false };
        loading.OnException += _ => hasFailed = true;
        yield return loading;
        IsPrepared = !hasFailed;
        if (hasFailed) Failed?.Invoke(this);
        else PrepareCompleted?.Invoke(this);
    }
}
