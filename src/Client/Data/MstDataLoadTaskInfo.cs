using System.Collections;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Reads one record in the background and stores it with the others.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class MstDataLoadTaskInfo(MstDataManager data, string basePath, MstDataLoadTaskInfo.EntryInfo info) : ThreadTaskInfo
{
    object? record;

    public override string ToString() => info.ToString();

    protected override IEnumerator TaskMain
    {
        get
        {
            string text = MstFile.TryReadText(Path.Combine(basePath, info.FileName));
            if (text.Length == 0) Log.Warning($"can not find {info.FileName}");
            else record = MstDataMapper.ReadRecord(info.TableType, text, info.FileName);
            yield break;
        }
    }

    public override void OnDone()
    {
        if (record == null) return;
        data.Put(info.TableType, info.Id, record);
        Log.Info($"finished task {this}");
    }

    public readonly record struct EntryInfo(Type TableType, uint Id)
    {
        public string FileName => $"{TableType.Name}_{Id}.mst";

        public override string ToString() => $"[EntryInfo: TableType={TableType}, Id={Id}]";
    }
}
