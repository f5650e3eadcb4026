namespace Vorsk.Engine.Tests;

public sealed class GarbageTests : IDisposable
{
    readonly Scene scene = new();
    readonly TemplateFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void AFrameInWhichNothingChangesMakesNoGarbage()
    {
        folder.Write("Lit.xml", """
            <Timeline>
              <Lamp id="Lamp"/>
              <Clip name="Glow" loop="yes"><Track of="Lamp" field="power" keys="0 0; 1 1"/></Clip>
              <TimelineTrack of="Lamp"><ActivationClip length="1000"/></TimelineTrack>
            </Timeline>
            """);
        for (int i = 0; i < 50; i++) folder.Templates.Create("Lit").Get<Timeline>()!.Run(Endless());
        scene.Roots[0].Tween(0, 1, 1000, static _ => { });
        for (int i = 0; i < 100; i++) scene.Frame(0.03f);
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (int i = 0; i < 100; i++) scene.Frame(0.03f);
        }));
    }

    static System.Collections.IEnumerator Endless()
    {
        while (true) yield return null;
    }
}
