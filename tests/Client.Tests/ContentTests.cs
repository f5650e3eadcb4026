using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Vorsk.Client.Tests;

public sealed partial class ContentTests : IDisposable
{
    static readonly string Repository = Path.GetDirectoryName(ContentFolder.Roots[0])!;
    readonly Fonts fonts = new();
    readonly string scratch = Directory.CreateTempSubdirectory("content").FullName;

    // The classes of the client can be named once its code was touched.
    static ContentTests() => RuntimeHelpers.RunModuleConstructor(Assembly.Load("Vorsk.Client").ManifestModule.ModuleHandle);

    public void Dispose()
    {
        fonts.Dispose();
        Directory.Delete(scratch, recursive: true);
    }

    [Fact]
    public void EveryFileCanBeRead()
    {
        var templates = new Templates(ContentFolder.Roots[0]);
        using var shown = new Interface(templates, fonts, new Input(), new(621, 1104));
        var faults = templates.Check();
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void EveryTemplateThatCodeNamesIsThere()
    {
        var templates = new Templates(ContentFolder.Roots[0]);
        foreach (string file in Directory.EnumerateFiles(Path.Combine(Repository, "src"), "*.cs", SearchOption.AllDirectories))
            foreach (Match call in NamedTemplate().Matches(File.ReadAllText(file)))
                Assert.True(templates.Find(call.Groups[1].Value) is not null, $"{file} names '{call.Groups[1].Value}'");
    }

    [GeneratedRegex(@"(?:Templates|templates|Scene|scene)\.(?:Create|Get|Load|Load<\w+>)\(""([^""]+)""")]
    private static partial Regex NamedTemplate();

    [Fact]
    public void TheExampleOfTheReadMeWorks()
    {
        string text = File.ReadAllText(Path.Combine(ContentFolder.Roots[0], "README.md"));
        foreach (Match example in Example().Matches(text)) Write(example.Groups[1].Value, example.Groups[2].Value);
        foreach (string library in Directory.EnumerateFiles(Path.Combine(ContentFolder.Roots[0], "ui"), "*.library.xml"))
            Write("ui/" + Path.GetFileName(library), File.ReadAllText(library));
        var scene = new Scene { Templates = new(scratch) };
        using var shown = new Interface(scene.Templates, fonts, new Input(), new(621, 1104));

        var page = scene.Templates.Create("GiftPage").Get<GiftPage>()!;
        for (int i = 0; i < 20; i++) scene.Frame(0.02f);
        Assert.Equal("Choose!", page.Object.Find("Box/Title")!.Get<Label>()!.Text);

        page.Object.Find("Box/Take")!.Get<Button>()!.Click();
        scene.Frame(0.02f);
        Assert.False(page.Alive());
    }

    void Write(string file, string text)
    {
        string path = Path.Combine(scratch, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    [GeneratedRegex(@"```xml\n<!-- (\S+) -->\n(.*?)```", RegexOptions.Singleline)]
    private static partial Regex Example();
}

/// <summary>The component that the guide to the content shows.</summary>
public sealed class GiftPage : Component
{
    [Child] readonly Label title = null!;

    public void OnOpened() => title.Text = "Choose!";
    public void OnTake(int gift) => Object.Destroy();
}
