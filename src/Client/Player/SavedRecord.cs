using System.Globalization;
using KelGameLogic;
using Tamrel.Network;
using static Vorsk.Client.LocalFileManager;

namespace Core;

/// <summary>What the game remembers about a player on this machine, in a file of its own.</summary>
public abstract class SavedRecord
{
    /// <summary>Nothing changes if there is no file. A damaged one is set aside, so that the next try does without it.</summary>
    /// <returns>False if there is a file but it can't be used.</returns>
    public bool Load(string fileName)
    {
        try
        {
            if (!IsFileExist(fileName, RelativePaths.PersistentDataPath)) return true;
            string path = Path.Join(GetRelativePath(RelativePaths.PersistentDataPath), fileName);
            return SafeFile.TryRead(path, bytes => { Deserialize(TextEnvelope.Decode(bytes)); return true; }, out _);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return Failed(fileName, e); }
    }

    /// <returns>Whether it reached the disk.</returns>
    public bool Save(string fileName)
    {
        try
        {
            SafeFile.Write(Path.Join(GetRelativePath(RelativePaths.PersistentDataPath), fileName),
                TextEnvelope.Encode(SerializeToJSON()), onlyForOwner: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return Failed(fileName, e); }
    }

    /// <returns>False if the file is still there.</returns>
    public bool Delete(string fileName)
    {
        try
        {
            LocalFileManager.Delete(fileName, RelativePaths.PersistentDataPath);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return Failed(fileName, e); }
    }

    /// <summary>The record by the keys under which it is stored.</summary>
    public abstract Dictionary<string, object?> Serialize();

    public string SerializeToJSON() => JsonText.ToJson(Serialize());

    /// <summary>Takes over what a text holds and leaves the rest as it is.</summary>
    public void Deserialize(string json)
    {
        if (JsonText.FromJson(json) is { } stored) Read(stored);
    }

    protected abstract void Read(IReadOnlyDictionary<string, object?> stored);

    /// <summary>A stored value, or the present one if none is stored.</summary>
    protected static T Get<T>(IReadOnlyDictionary<string, object?> stored, string key, T present) where T : IConvertible =>
        stored.GetValueOrDefault(key) is { } value
            ? (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture) : present;

    static bool Failed(string fileName, Exception e)
    {
        Log.Error($"The file {fileName} can't be used: {e.Message}", e);
        return false;
    }
}
