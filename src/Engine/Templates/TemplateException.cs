namespace Vorsk.Engine;

/// <summary>Something wrong in template files; the message has one line for each fault, with file and line number.</summary>
public sealed class TemplateException(IReadOnlyList<string> faults) : Exception(string.Join(Environment.NewLine, faults))
{
    public IReadOnlyList<string> Faults => faults;
}
