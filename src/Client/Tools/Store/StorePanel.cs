namespace Vorsk.Client;

/// <summary>The base of the panels that try the device's store without the game. It writes down what the store tells.</summary>
public abstract class StorePanel : InterfaceComponent
{
    const int MostLines = 5;

    [Child] readonly Label output = null!;
    string text = "";

    /// <summary>What is bought, by its id in the store.</summary>
    public string Product { get; set; } = "";

    /// <summary>Null where the device has none.</summary>
    protected IStore? Store { get; private set; }

    /// <summary>What is written of the store's news, a line each.</summary>
    protected abstract IEnumerable<string> Tell(StoreNews news);

    protected abstract void Begin();

    /// <summary>Adds a line and keeps the newest.</summary>
    protected void Write(string line)
    {
        Log.Info(line);
        string[] lines = $"{text}{line}\n".Split('\n');
        text = string.Join('\n', lines.TakeLast(MostLines));
        output.Text = text;
    }

    protected override void Started()
    {
        Store = SingleInstances.Find<IStore>();
        if (Store is not null) Store.Told += Hear;
        Begin();
    }

    protected override void Removed()
    {
        if (Store is not null) Store.Told -= Hear;
    }

    void Hear(StoreNews news)
    {
        foreach (string line in Tell(news)) Write(line);
    }
}
