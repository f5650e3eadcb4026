using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vorsk.Engine;

/// <summary>Small values kept between starts, by name. They reach the disk on <see cref="Save"/>.</summary>
public sealed partial class Preferences
{
    readonly string path;
    readonly SortedDictionary<string, string> values;
    bool changed;

    /// <summary>Those of the game.</summary>
    public Preferences() : this(DataFolder.Get("preferences.json")) { }

    public Preferences(string path)
    {
        this.path = path;
        SafeFile.TryRead(path,
            static file => JsonSerializer.Deserialize(file, Json.Default.DictionaryStringString)!, out var stored);
        values = new(stored ?? [], StringComparer.Ordinal);
    }

    public bool Has(string name) => values.ContainsKey(name);

    public int GetInt(string name, int otherwise = 0) =>
        int.TryParse(values.GetValueOrDefault(name), CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public float GetFloat(string name, float otherwise = 0) =>
        float.TryParse(values.GetValueOrDefault(name), CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    public string GetString(string name, string otherwise = "") => values.GetValueOrDefault(name) ?? otherwise;

    public void Set(string name, int value) => Set(name, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string name, float value) => Set(name, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string name, string value)
    {
        if (values.TryGetValue(name, out string? old) && old == value) return;
        values[name] = value;
        changed = true;
    }

    public void Delete(string name) => changed |= values.Remove(name);

    /// <summary>Where the disk takes nothing, they last until the game ends.</summary>
    public void Save()
    {
        if (!changed) return;
        try
        {
            SafeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(values, Json.Default.SortedDictionaryStringString));
            changed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Settings can't be kept: {e.Message}");
        }
    }

    /// <summary>
    /// Written by the compiler: looking the types up at run time delays every start by a twentieth of a second.
    /// </summary>
    [JsonSerializable(typeof(Dictionary<string, string>))]
    [JsonSerializable(typeof(SortedDictionary<string, string>))]
    sealed partial class Json : JsonSerializerContext;
}
