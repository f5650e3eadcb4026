namespace Vorsk.Client;

/// <summary>A device's store for the gallery, whose answers are chosen with a row of tabs.</summary>
public sealed class StoreSample : InterfaceComponent
{
    /// <summary>What each tab stands for. With the first the store asks.</summary>
    static readonly StoreNewsKind?[] Answers =
        [null, StoreNewsKind.Purchased, StoreNewsKind.Cancelled, StoreNewsKind.Failed, StoreNewsKind.Restored];

    protected override void Created()
    {
        var store = new TestStore();
        SingleInstances.Set<IStore>(store);
        var tabs = Get<ToggleGroup>()!.Toggles;
        for (int i = 0; i < tabs.Count; i++)
        {
            var answer = Answers[i];
            tabs[i].Changed += isOn => { if (isOn) store.Answer = answer; };
        }
    }
}
