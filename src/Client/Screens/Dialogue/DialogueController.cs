using System.Collections;

namespace Vorsk.Client;

/// <summary>Plays a dialogue line by line. Between the lines, the camera may tell something.</summary>
public sealed class DialogueController : GamePage
{
    [Child] readonly DialogueStage stage = null!;
    [Child] readonly Image picture = null!;
    [Child] readonly SceneObject panels = null!;
    [Child] readonly Button startButton = null!, skipButton = null!;
    [Child] readonly DialogueCoverOverlay coverOverlay = null!;
    SpeechPanel? panel;
    OneDialogue? spoken;
    Timeline? director;
    Action? endLight;
    bool isPressed, isSkipped;

    /// <summary>What a line stands in.</summary>
    public Template? Panel { get; set; }

    /// <summary>Seconds for the cover to go at the beginning, and to come at the end.</summary>
    public float FadeInDuration { get; set; } = 1;
    public float FadeOutDuration { get; set; } = 1;

    public DialogueAsset Asset { get; set; } = null!;

    /// <summary>No box asks for an answer. The page of the lessons lies above as well, and takes no keys.</summary>
    bool IsInFront => Manager.TopmostPage is { } top && (top == Object || top.Get<LessonHintPage>() is not null);

    /// <summary>For the player, to go on.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>All is said, and the page is covered.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>Plays a dialogue: a step for routines. Without lines nothing happens.</summary>
    /// <param name="staysCovered">The page goes only when the next scene stands.</param>
    public static IEnumerator Play(DialogueAsset? asset, bool staysCovered = false)
    {
        if (asset is not { DialogueList.Count: > 0 })
        {
            Log.Warning("Dialogue Playing without assignment detected!");
            yield break;
        }
        var audio = AudioManager.Instance;
        // A fanfare will be long over when all is said.
        var music = audio.MusicSource.Loop ? audio.MusicSource.Clip : null;
        var page = CoreUI.ShowPage<DialogueController>(page => page.Asset = asset);
        while (page.Alive() && !page.IsFinished) yield return null;
        if (!page.Alive()) yield break;
        if (staysCovered)
        {
            page.Scene.SceneLoaded += page.Leave;
            yield break;
        }
        page.Close();
        if (asset.BGMClip is null) yield break;
        if (music is null) audio.StopMusic();
        else audio.PlayMusic(music);
    }

    /// <summary>The player has read the line.</summary>
    public void Next() => isPressed = true;

    /// <summary>The camera goes on to the end.</summary>
    public void OnStartClick() => isPressed = true;

    public void Skip() => isSkipped = true;

    public override bool Back()
    {
        Skip();
        return true;
    }

    protected override void Enter(object? kept)
    {
        startButton.Object.ActiveSelf = false;
        picture.Sprite = UITextureManager.Instance.GetWorldSprite(Asset.Picture);
        string light = Asset.Picture + "-light";
        if (Scene.Templates.Find(light) is not null)
            endLight = Scene.Templates.Load<LevelVisualSetting>(light).LightUp(Scene);
        if (Asset.BGMClip is { } music) AudioManager.Instance.PlayMusic(music);
        Run(Main());
    }

    protected override object? Leave()
    {
        Scene.SceneLoaded -= Leave;
        EndLight();
        return null;
    }

    void EndLight()
    {
        endLight?.Invoke();
        endLight = null;
    }

    void Leave(LoadedScene scene) => Close();

    protected override void Update()
    {
        bool isKeyDown = Interface.Input.KeyDown(Engine.Key.Space) || Interface.Input.KeyDown(Engine.Key.Enter);
        if (isKeyDown && IsInFront) Next();
    }

    IEnumerator Main()
    {
        var background = Asset.BackgroundTemplate?.Create(stage.Ground);
        MakeTimeline(background);
        foreach (var line in Asset.DialogueList) stage.Prepare(line.BundleName);
        yield return stage.WaitFor(Asset.DialogueList[0].BundleName);
        coverOverlay.FadeIn(FadeInDuration);
        Tell(ConstEvents.Dialogue_Start);
        foreach (var line in Asset.DialogueList)
        {
            if (isSkipped) break;
            yield return line.WaitPeriod > 0 ? Watch(line) : Say(line);
        }
        // The page may stay until the next scene stands, with nothing left to skip.
        skipButton.Object.ActiveSelf = false;
        yield return coverOverlay.FadeOut(FadeOutDuration);
        // The next scene, which comes behind the cover, has its own.
        EndLight();
        IsFinished = true;
        Tell(ConstEvents.Dialogue_Finish);
    }

    IEnumerator Say(OneDialogue line)
    {
        bool goesOn = panel is not null && spoken is { } before
            && (before.ModelID, before.ModelType, before.DialoguePosition) == (line.ModelID,
                line.ModelType, line.DialoguePosition);
        if (!goesOn)
        {
            yield return stage.WaitFor(line.BundleName);
            panel?.SlideOut();
            panel = Panel!.Create(panels).Get<SpeechPanel>()!;
            panel.SlideIn(line);
            stage.Speak(line.BundleName, line.DialoguePosition);
        }
        panel!.Show(LocalizationManager.Text(line.NameLocalizationKey), LocalizationManager.Text(line.LocalizationKey));
        stage.Express(line.BundleName, line.ExpressionType);
        spoken = line;
        yield return WaitForPress();
        if (line.DialogueCutscene != DialogueCutsceneTrigger.CutsceneDialogue || isSkipped) yield break;
        ClearStage();
        yield return GoOn();
    }

    /// <summary>The camera tells something for a time. Then it waits for the player, unless a line follows from it.</summary>
    IEnumerator Watch(OneDialogue wait)
    {
        ClearStage();
        director?.Play();
        for (float left = wait.WaitPeriod / 1000f; left > 0 && !isSkipped; left -= Scene.Clock.Delta) yield return null;
        director?.Pause();
        if (wait.DialogueCutscene == DialogueCutsceneTrigger.CutsceneDialogue || isSkipped) yield break;
        startButton.Object.ActiveSelf = true;
        yield return WaitForPress();
        startButton.Object.ActiveSelf = false;
        yield return GoOn();
    }

    IEnumerator WaitForPress()
    {
        (isPressed, IsWaiting) = (false, true);
        while (!isPressed && !isSkipped) yield return null;
        IsWaiting = false;
    }

    /// <summary>To the end of what the camera has to tell.</summary>
    IEnumerator GoOn()
    {
        director?.Play();
        while (director is { Playing: true } && !isSkipped) yield return null;
    }

    void ClearStage()
    {
        panel?.SlideOut();
        panel = null;
        stage.Clear();
    }

    void MakeTimeline(SceneObject? background)
    {
        if (Asset.TimelineTemplate is not { } template) return;
        director = template.Create(stage.Ground).Get<Timeline>();
        if (director is null) Log.Warning($"The timeline of {Asset.Name} can't be played.");
        director?.Track("Camera")?.Bound = stage.Lens.Object;
        if (director?.Track("BG_Container")?.Bound is { } container) background?.SetParent(container);
    }

    void Tell(ConstEvents happening) => EventSystem.Instance?.Broadcast(happening, this, Asset.DialogueID);
}
