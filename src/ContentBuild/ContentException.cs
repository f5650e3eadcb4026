namespace Vorsk.ContentBuild;

/// <summary>A fault in a content source, told the way compilers do so that a build shows it with its place.</summary>
sealed class ContentException(string file, int line, string message) : Exception($"{file}({line}): error : {message}");
