using System.Xml.Linq;

namespace Vorsk.Engine;

/// <summary>What all templates share: named values, styles and small templates, from the files named "*.library.xml".</summary>
sealed class Library
{
    readonly Dictionary<string, string> values = [];
    readonly Dictionary<string, (XElement Element, Scope Scope)> styles = [];

    public List<TemplateSource> Templates { get; } = [];

    public string? Value(string name) => values.GetValueOrDefault(name);

    public (XElement Element, Scope Scope)? Style(string name) => styles.TryGetValue(name, out var style) ? style : null;

    /// <exception cref="TemplateException">An entry is unknown or there twice.</exception>
    public void Add(string file, XElement root)
    {
        var scope = new Scope(file);
        var faults = new List<string>();
        foreach (var element in root.Elements())
        {
            string name = element.Attribute("name")?.Value ?? "";
            bool added = true;
            switch (element.Name.LocalName)
            {
                case "Values":
                    foreach (var value in element.Attributes())
                        if (!values.TryAdd(value.Name.LocalName, value.Value)) faults.Add($"{scope.At(value)}: The value '{value.Name}' is there twice.");
                    break;
                case "Style":
                    added = styles.TryAdd(name, (element, scope));
                    break;
                case "Template":
                    added = Templates.TrueForAll(t => t.Name != name);
                    Templates.Add(new(name, file, element));
                    break;
                default:
                    faults.Add($"{scope.At(element)}: A library holds <Values>, <Style> and <Template>, not <{element.Name}>.");
                    break;
            }
            if (!added) faults.Add($"{scope.At(element)}: <{element.Name} name=\"{name}\"> is there twice.");
        }
        if (faults.Count > 0) throw new TemplateException(faults);
    }
}
