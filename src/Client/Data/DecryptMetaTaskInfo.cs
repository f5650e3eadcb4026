using System.Collections;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Reads a downloaded table on another thread.</summary>
public abstract class DecryptMetaTaskInfo(Type tableType, string folderPath) : ThreadTaskInfo
{
    public Type TableType => tableType;
    public string FilePath { get; } = Path.Join(folderPath, tableType.Name + ".json");

    public static DecryptMetaTaskInfo For(Type tableType, string folderPath) =>
        (DecryptMetaTaskInfo)Activator.CreateInstance(typeof(DecryptMetaTaskInfo<>).MakeGenericType(tableType), folderPath)!;

    /// <summary>Hands over what was read.</summary>
    /// <returns>False if that is nothing.</returns>
    public abstract bool StoreIn(MasterTables tables);

    public override string ToString() => $"[DecryptMetaTaskInfo: tableType={tableType.Name}]";
}

/// <inheritdoc/>
public sealed class DecryptMetaTaskInfo<T>(string folderPath) : DecryptMetaTaskInfo(typeof(T), folderPath) where T : class
{
    /// <summary>Null if there is no such file, or one that can't be used.</summary>
    public List<T>? Result { get; private set; }

    protected override IEnumerator TaskMain
    {
        get
        {
            if (File.Exists(FilePath))
                Result = MasterJson.Read<T>(UIDatamanager.Keys.Unpack(LocalFileManager.LoadBytesFromDirectory(FilePath)));
            yield break;
        }
    }

    public override bool StoreIn(MasterTables tables)
    {
        if (Result is not null) tables.Set(Result);
        return Result is not null;
    }
}
