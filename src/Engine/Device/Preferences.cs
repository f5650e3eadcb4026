using System.Globalization;
using System.Text.Json;

namespace Vorsk.Engine;

/// <summary>Small values kept between starts, by name. They reach the disk on <see cref="Save"/>.</summary>
public sealed class Preferences
{
    readonly string path;
    readonly SortedDictionary<string, string> values;
    bool changed;

    public Preferences(string path)
    {
        this.path = path;
        values = Read(path);
    }

    public bool Has(string name) => values.ContainsKey(name);

    public int GetInt(string name, int otherwise = 0) =>
        int.TryParse(values.GetValueOrDefault(name), CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public float GetFloat(string name, float otherwise = 0) =>
        float.TryParse(values.GetValueOrDefault(name), CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    public string GetString(string name, string otherwise = "") => values.GetValueOrDefault(name, otherwise);

    public void Set(string name, int value) => Set(name, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string name, float value) => Set(name, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string name, string value)
    {
        if (values.TryGetValue(name, out string? old) && old == value) return;
        values[name] = value;
        changed = true;
    }

    public void Delete(string name) => changed |= values.Remove(name);

    /// <summary>Writes a new file and puts it in place of the old one, so that a crash loses neither.</summary>
    public void Save()
    {
        if (!changed) return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllText(path + ".new", JsonSerializer.Serialize(values));
        File.Move(path + ".new", path, overwrite: true);
        changed = false;
    }

    static SortedDictionary<string, string> Read(string path)
    {
        var found = new SortedDictionary<string, string>(StringComparer.Ordinal);
        if (!File.Exists(path)) return found;
        try
        {
            foreach (var (name, value) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path)) ?? [])
                found[name] = value;
        }
        catch (JsonException)
        {
            // A damaged file is set aside for whoever wants to mend it; the game starts with its defaults.
            File.Move(path, path + ".damaged", overwrite: true);
        }
        return found;
    }
}
