namespace Vorsk.Engine.Tests;

public sealed class SceneLoadTests : IDisposable
{
    readonly TemplateFolder folder = new();
    readonly Scene scene;

    public SceneLoadTests()
    {
        folder.Write("scenes/Home.xml",
            """<Scene><Object id="Canvas"/><House id="House" porch="Lamp"/><Lamp id="Lamp"/></Scene>""");
        folder.Write("scenes/Empty.xml", "<Scene/>");
        folder.Write("scenes/Broken.xml", "<Scene><Nothing/></Scene>");
        scene = new() { Templates = folder.Templates };
    }

    public void Dispose() => folder.Dispose();

    [Fact]
    public void ALoadedSceneReplacesAllButWhatSurvives()
    {
        var notices = new List<string>();
        scene.SceneLoaded += s => notices.Add($"loaded {s.Name} {s.Roots.Count}");
        scene.SceneUnloaded += s => notices.Add($"unloaded {s.Name}");
        var app = new SceneObject("App") { SurvivesLoads = true };
        var old = new SceneObject("Old");

        var load = scene.Load("Home");
        Assert.True(old.Alive());
        scene.Frame(0.01f);
        Assert.False(old.Alive());
        Assert.True(load.Done);
        Assert.Same(scene.Find("Lamp"), scene.Get<House>()!.Porch!.Object);

        load = scene.Load("Empty", inBackground: true);
        while (!load.Done) scene.Frame(0.01f);
        Assert.Equal([app], scene.Roots);
        Assert.Equal(["loaded Home 3", "unloaded Home", "loaded Empty 0"], notices);
    }

    [Fact]
    public void ABrokenSceneLeavesThePresentOne()
    {
        var old = new SceneObject("Old");
        Assert.Throws<TemplateException>(() => scene.Load("Broken"));
        var load = scene.Load("Broken", inBackground: true);
        while (!load.Done) scene.Frame(0.01f);
        Assert.True(old.Alive());
    }
}
