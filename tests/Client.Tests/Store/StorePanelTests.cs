namespace Vorsk.Client.Tests;

public sealed class StorePanelTests : IDisposable
{
    readonly PageFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void APanelKeepsTheNewestLinesOfWhatTheStoreTells()
    {
        game.Scene.Load("gallery/Store");
        game.Wait(0.3f);
        var panel = game.Scene.Get<PurchaseHandler>()!;
        panel.Refresh();
        panel.GetProducts();
        ((TestStore)SingleInstances.Find<IStore>()!).Answer = StoreNewsKind.Cancelled;
        panel.Purchase();
        var lines = game.Text("Output", 1).Split('\n');
        Assert.Equal(5, lines.Length);
        Assert.Equal(["About to purchase vorsk.diamonds.pouch", "onCanceled product: vorsk.diamonds.pouch", ""], lines[^3..]);
    }
}
