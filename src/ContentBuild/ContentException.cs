namespace Vorsk.ContentBuild;

/// <summary>A fault in a content source, told the way compilers do so that a build shows it with its place.</summary>
sealed class ContentException : Exception
{
    public ContentException(string file, int line, string message) : base($"{file}({line}): error : {message}") { }

    public ContentException(IEnumerable<ContentException> faults)
        : base(string.Join(Environment.NewLine, faults.Select(fault => fault.Message))) { }
}
