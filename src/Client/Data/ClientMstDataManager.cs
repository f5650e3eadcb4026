using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The battle records of this client. The tables know their records' names from the start; each record is read when it is first
/// asked for.
/// </summary>
public sealed class ClientMstDataManager : MstDataManager
{
    public static ClientMstDataManager Instance => SingleInstances.Get<ClientMstDataManager>();

    public bool IsLoaded { get; set; }

    /// <summary>Where the records lie.</summary>
    public string GDDataPath { get; set; } = "";

    /// <summary>Reads the index of a table. Without a valid one the records can still be read by their ids.</summary>
    public void ReadTableHeader(Type tableType)
    {
        string text = Read($"{tableType.Name}_header.mst");
        SetTable((text.Length == 0 ? null : MasterDataTable.Load(text)) ?? new MasterDataTable(tableType, dataVersion: 1));
    }

    protected override object? LoadRecord(MasterDataTable table, uint id)
    {
        string name = $"{table.RecordClass.Name}_{id}.mst", text = Read(name);
        if (text.Length > 0) return MstDataMapper.ReadRecord(table.RecordClass, text, name);
        Log.Warning($"can not find {name}");
        return null;
    }

    string Read(string name)
    {
        try
        {
            return MstFile.ReadText(Path.Combine(GDDataPath, name));
        }
        catch (InvalidDataException e)
        {
            Log.Error($"can not read {name}: {e.Message}");
            return "";
        }
    }
}
