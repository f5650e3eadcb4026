namespace Vorsk.Client;

/// <summary>An object that survives all scenes until it is removed, for what must stay with the player.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class PlayerDataPersistSingleton : MonoSingletonLazy<PlayerDataPersistSingleton>
{
    protected override string HolderName => nameof(PlayerDataPersistSingleton);

    public static void Remove() => DestroyInstance();
}
