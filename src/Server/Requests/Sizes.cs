using System.Collections;
using System.Reflection;

namespace Vorsk.Server;

/// <summary>How much the texts and lists of a request may hold.</summary>
static class Sizes<T>
{
    const int MostLetters = 256, MostEntries = 50;

    static readonly PropertyInfo[]
        Texts = [.. typeof(T).GetProperties().Where(member => member.PropertyType == typeof(string))],
        Lists = [.. typeof(T).GetProperties().Where(member => member.PropertyType.IsAssignableTo(typeof(IList)))];

    public static bool AreFair(T table) =>
        Texts.All(text => IsFair((string?)text.GetValue(table), text.Name == "ReceiptData" ? 4000 : MostLetters))
        && Lists.All(list => (IList?)list.GetValue(table) is not { } entries
            || entries.Count <= MostEntries && entries.OfType<string>().All(entry => IsFair(entry, MostLetters)));

    static bool IsFair(string? text, int most) => text is null || text.Length <= most;
}
