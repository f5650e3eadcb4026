namespace KelGameLogic;

/// <summary>A document is no valid record.</summary>
/// <param name="path">The keys that lead to the fault.</param>
public sealed class RecordException(string path, string fault) : Exception(path.Length == 0 ? fault : $"{path}: {fault}")
{
    public RecordException(string fault) : this("", fault) { }

    /// <summary>Whether reading fails like this on bad data, not on a fault in the code.</summary>
    internal static bool IsBadData(Exception e) =>
        e is RecordException or FormatException or OverflowException or InvalidCastException
            or InvalidOperationException or ArgumentException
            or KeyNotFoundException or MissingMethodException;

    /// <summary>The same fault as seen from the record around it.</summary>
    internal static RecordException Under(string key, Exception inner) =>
        inner is RecordException known ? known.Under(key) : new(key, inner.Message);

    RecordException Under(string key) => new(path.Length == 0 ? key : $"{key}.{path}", fault);
}
