using System.Collections;

namespace Vorsk.Client;

/// <summary>Reads the index of a table in the background.</summary>
public sealed class ReadMstDataHeaderTaskInfo(Type tableType, string folderPath) : ThreadTaskInfo
{
    public Type TableType => tableType;

    /// <summary>The index as it is written; empty without a valid file.</summary>
    public string Result { get; private set; } = "";

    protected override IEnumerator TaskMain
    {
        get
        {
            Result = MstFile.TryReadText(Path.Combine(folderPath, ClientMstDataManager.HeaderName(tableType) + ".mst"));
            yield break;
        }
    }
}
