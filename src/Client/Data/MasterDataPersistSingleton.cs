namespace Vorsk.Client;

/// <summary>An object that survives all scenes until it is removed, for what belongs to the game's records.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class MasterDataPersistSingleton : MonoSingletonLazy<MasterDataPersistSingleton>
{
    protected override string HolderName => nameof(MasterDataPersistSingleton);

    public static void Remove() => DestroyInstance();
}
