namespace endpoint;

/// <summary>Runs all connections to rooms of battles, and tells them when the player goes away or ends the game.</summary>
public sealed class RelayInstanceManager : MonoSingletonLazy<RelayInstanceManager>
{
    readonly List<RelayConnectionInstance> instances = [];

    /// <summary>The one of the player who sits here.</summary>
    public RelayClientInstance? ClientInstance { get; set; }

    public void AddInstance(RelayConnectionInstance instance) => instances.Add(instance);

    public void RemoveInstance(RelayConnectionInstance instance) => instances.Remove(instance);

    public void ClearClientInstance()
    {
        ClientInstance?.Disconnect();
        ClientInstance = null;
    }

    /// <summary>Connections may come and go meanwhile.</summary>
    protected override void Update()
    {
        for (int i = 0; i < instances.Count; i++) instances[i].Update();
    }

    protected override void Suspended(bool suspended)
    {
        foreach (var instance in instances) instance.OnApplicationPause(suspended);
    }

    protected override void Removed()
    {
        foreach (var instance in instances.ToArray()) instance.Disconnect();
    }
}
