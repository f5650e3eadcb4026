/*
 * Plays a timeline from a template, with a camera and a background of the scene bound to its
 * tracks. Play starts it at once from TimelineTemplate, or first runs a routine that fetches and
 * unpacks the listed bundles one after another and takes the template out of "test". Both ways end
 * in RealStart, which checks the three parts it needs, makes the director and binds it. Loaded
 * bundles are kept by name and unloaded before the next download or when the component is removed.
 */
using System.Collections;

namespace Vorsk.Client;

/// <summary>Where a folder lies.</summary>
public enum LocationPaths { Assets, StreamingAssets, PersistentDataPath }

/// <summary>
/// Plays what the camera tells in a dialogue, before it is part of the game: from the game's own files, or from bundles that are
/// fetched each time. Whole dialogues are played by their numbers.
/// </summary>
public sealed class CutSceneTest : Diagnostic
{
    const string Archive = ".zip", PlayedBundle = "test";

    /// <summary>
    /// Keyed by the plain name from BundlesToLoad; ForgetBundles unloads and empties it.
    /// </summary>
    readonly Dictionary<string, AssetBundle> bundles = [];
    SceneObject? director;

    public bool UseAssetBundles { get; set; }
    public LocationPaths LocalPath { get; set; } = LocationPaths.PersistentDataPath;
    public string AssetBundleStorage { get; set; } = "DownloadedAssetBundles";

    /// <summary>The cut scene itself lies in the one that is named "test".</summary>
    public string[] BundlesToLoad { get; set; } = [];
    public string BundleWWWSource { get; set; } = "http://127.0.0.1:8000/testcdn/android/";
    public string AssetName { get; set; } = "Dialogue_30102_key_w1z1_test";

    /// <summary>
    /// Needed beforehand when no bundles are used; a download overwrites it with what it loaded,
    /// even with null.
    /// </summary>
    public Template? TimelineTemplate { get; set; }
    public SceneObject? CameraToBind { get; set; }
    public SceneObject? BackgroundObject { get; set; }

    /// <summary>
    /// Archives land here, and each is unpacked into a folder beside it: "fx" gives fx.zip and the
    /// folder fx.
    /// </summary>
    string Storage => Path.Join(LocalPath switch
    {
        LocationPaths.Assets => GameUtilities.EditorProjectFolderPath,
        LocationPaths.StreamingAssets => GameUtilities.StreamingAssetsFolderPath,
        _ => DataFolder.Root,
    }, AssetBundleStorage);

    public void Play()
    {
        StopAll();
        if (UseAssetBundles) Run(DownloadAssetBundle());
        else RealStart();
    }

    public void PlayDialogue(long id) => Run(DialogueController.Play(DialogueAsset.Find(id)));

    protected override void Started() => Play();

    protected override void Removed() => ForgetBundles();

    /// <summary>
    /// A fault or a failed download is logged and ends the routine before anything is played;
    /// bundles added until then stay until ForgetBundles runs.
    /// </summary>
    IEnumerator DownloadAssetBundle()
    {
        ForgetBundles();
        // Checked before any download, because the names become parts of paths and keys of the
        // dictionary: one given twice would make Add throw, and a missing "test" would make the
        // lookup after the loop throw.
        if (FindFault() is { } fault)
        {
            Log.Error(fault);
            yield break;
        }
        foreach (string name in BundlesToLoad)
        {
            string url = BundleWWWSource + name + Archive, file = Path.Join(Storage, name + Archive);
            Log.Info($"Downloading {url} to {file}. Please wait...");
            // The download and the unpacking run on a pool thread while the routine looks once a
            // frame whether they are done, so frames go on meanwhile.
            var loading = Task.Run(() => Fetch(url, file));
            while (!loading.IsCompleted) yield return null;
            // The task wraps what was thrown in an AggregateException; the base exception holds
            // the message worth logging.
            if (loading.Exception?.GetBaseException() is { } failure)
            {
                Log.Error($"Failed to download file {url}. Reason: {failure.Message}");
                yield break;
            }
            // The bundle "test" is registered under AssetName instead of its own name, which is
            // what LoadAsset is then asked for.
            bundles.Add(name, new(Scene.Templates, name == PlayedBundle ? AssetName : name, FolderOf(file)));
        }
        TimelineTemplate = bundles[PlayedBundle].LoadAsset<Template>();
        if (TimelineTemplate is null) Log.Error($"Failed to load asset {AssetName} from bundle {PlayedBundle}");
        else RealStart();
    }

    /// <summary>
    /// Gives the first fault in the list, or null if there is none.
    /// </summary>
    string? FindFault() =>
        BundlesToLoad.Length == 0 ? "list of bundles to load is empty"
        : !BundlesToLoad.All(LocalFileManager.IsPlainName) ? "list of bundles to load has something that is no name"
        : BundlesToLoad.Distinct().Count() < BundlesToLoad.Length ? "list of bundles to load has one of them twice"
        : !BundlesToLoad.Contains(PlayedBundle)
            ? $"list of bundles to load lacks '{PlayedBundle}', from which the cut scene is taken"
        : null;

    /// <summary>An older file makes way only for one that has arrived whole.</summary>
    static async Task Fetch(string url, string file)
    {
        string beside = Unfinished.Beside(file);
        try
        {
            using (var client = new HttpClient()) SafeFile.Write(beside, await client.GetByteArrayAsync(url));
            // Unpacked before the move, so an archive that can't be unpacked throws here and never
            // replaces the older one.
            AssetBundleCompressTool.DecompressToDirectory(FolderOf(file), beside);
            File.Move(beside, file, overwrite: true);
        }
        finally { LocalFileManager.DeleteFromDirectory(beside); }
    }

    /// <summary>
    /// Cuts off only the extension: a/fx.zip becomes a/fx.
    /// </summary>
    static string FolderOf(string archive) => Path.ChangeExtension(archive, null);

    void ForgetBundles()
    {
        foreach (var bundle in bundles.Values) bundle.Unload();
        bundles.Clear();
    }

    void RealStart()
    {
        if (TimelineTemplate is null) Log.Error("timelineTemplate is null!");
        else if (CameraToBind is null) Log.Error("cameraToBind is null!");
        else if (BackgroundObject is null) Log.Error("backgroundObject is null!");
        else
        {
            // The director of an earlier run goes first, or two would play at once.
            director?.Destroy();
            director = TimelineTemplate.Create();
            if (director.Get<Timeline>() is { } timeline) Bind(timeline, CameraToBind, BackgroundObject);
            else Log.Error("director component is not found!");
        }
    }

    /// <summary>
    /// Tracks are found by their exact names, and others keep what they are bound to. Play comes
    /// after the loop so that the timeline starts with its bindings in place.
    /// </summary>
    static void Bind(Timeline timeline, SceneObject camera, SceneObject background)
    {
        foreach (var track in timeline.Tracks)
        {
            if (track.Name == "Camera") track.Bound = camera;
            if (track.Name != "BG_Container" || track.Bound is not { } container) continue;
            // The background moves under the object that the track already drives, and its
            // position and angles are zeroed so that it sits at that object's origin.
            background.SetParent(container);
            (background.Transform.LocalPosition, background.Transform.LocalEuler) = (default, default);
        }
        timeline.Play();
    }
}
