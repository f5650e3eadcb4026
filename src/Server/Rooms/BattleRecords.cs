using KelGameLogic;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>
/// The records that battles are made of, as clients have them. All files are read at once, as a build may change them while the
/// server runs; each is deciphered when it is first asked for.
/// </summary>
sealed class BattleRecords : MstDataManager
{
    readonly Dictionary<string, byte[]> files;

    public BattleRecords(string folder)
    {
        files = Directory.EnumerateFiles(folder).ToDictionary(path => Path.GetFileNameWithoutExtension(path), File.ReadAllBytes);
        foreach (var type in TableTypes) SetTable(MasterDataTable.Load(Read($"{type.Name}_header"))!);
    }

    protected override object? LoadRecord(MasterDataTable table, uint id)
    {
        string name = $"{table.RecordClass.Name}_{id}";
        return files.ContainsKey(name) ? MstDataMapper.ReadRecord(table.RecordClass, Read(name), name) : null;
    }

    string Read(string name) => TextEnvelope.Decode(files[name]);
}
