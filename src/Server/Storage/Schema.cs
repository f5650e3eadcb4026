namespace Vorsk.Server;

/// <summary>The tables of the database, laid out by one numbered script for each change to them.</summary>
static class Schema
{
    static readonly string[] Scripts = [.. ReadScripts()];

    /// <exception cref="NewerDataException"/>
    public static void Update(Transaction transaction)
    {
        long version = transaction.Number($"PRAGMA user_version") ?? 0;
        if (version > Scripts.Length)
            throw new NewerDataException();
        for (long i = version; i < Scripts.Length; i++) transaction.RunScript(Scripts[i]);
        if (version < Scripts.Length) transaction.RunScript($"PRAGMA user_version = {Scripts.Length}");
    }

    static IEnumerable<string> ReadScripts()
    {
        for (int number = 1; typeof(Schema).Assembly.GetManifestResourceStream($"{number}.sql") is { } script; number++)
        {
            using var reader = new StreamReader(script);
            yield return reader.ReadToEnd();
        }
    }
}
