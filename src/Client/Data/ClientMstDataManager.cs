using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The battle records of this client.</summary>
public sealed class ClientMstDataManager : MstDataManager
{
    public static ClientMstDataManager Instance => SingleInstances.Get<ClientMstDataManager>();

    public bool IsLoaded { get; set; }
}
