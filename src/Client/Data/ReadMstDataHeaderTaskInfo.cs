using System.Collections;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Reads the index of a table in the background.</summary>
public sealed class ReadMstDataHeaderTaskInfo(Type tableType, string folderPath) : ThreadTaskInfo
{
    /// <summary>The index as it is written; empty without a valid file.</summary>
    public string Result { get; private set; } = "";

    /// <summary>There is a file, but it holds something else.</summary>
    public bool IsDamaged { get; private set; }

    /// <summary>The table that the index tells of; null before it was read.</summary>
    public MasterDataTable? Table { get; private set; }

    protected override IEnumerator TaskMain
    {
        get
        {
            string path = Path.Combine(folderPath, ClientMstDataManager.HeaderName(tableType) + ".mst");
            Result = MstFile.TryReadText(path);
            IsDamaged = Result.Length == 0 && File.Exists(path);
            Table = ClientMstDataManager.ReadTable(tableType, Result);
            yield break;
        }
    }
}
