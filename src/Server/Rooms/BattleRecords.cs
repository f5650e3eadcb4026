using KelGameLogic;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>The records that battles are made of, as clients have them. Each is read when it is first asked for.</summary>
sealed class BattleRecords : MstDataManager
{
    readonly string folder;

    public BattleRecords(string folder)
    {
        this.folder = folder;
        foreach (var type in TableTypes) SetTable(MasterDataTable.Load(Read($"{type.Name}_header"))!);
    }

    protected override object? LoadRecord(MasterDataTable table, uint id)
    {
        string name = $"{table.RecordClass.Name}_{id}";
        return File.Exists(PathOf(name)) ? MstDataMapper.ReadRecord(table.RecordClass, Read(name), name) : null;
    }

    string Read(string name) => TextEnvelope.Decode(File.ReadAllBytes(PathOf(name)));

    string PathOf(string name) => Path.Combine(folder, name + ".mst");
}
