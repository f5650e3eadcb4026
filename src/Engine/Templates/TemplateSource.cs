using System.Xml.Linq;

namespace Vorsk.Engine;

/// <summary>The text of one template: a file, or an entry of a library.</summary>
sealed class TemplateSource
{
    public TemplateSource(string name, string file, XElement element)
    {
        Name = name;
        File = file;
        Root = element;
        if (element.Name.LocalName != "Template") return;
        Parameters = element.Attributes().Where(static a => a.Name != "name").ToDictionary(static a => a.Name.LocalName, static a => a.Value);
        Root = element.Elements().Count() == 1 ? element.Elements().First()
            : throw new TemplateException([$"{new Scope(file).At(element)}: <Template> holds exactly one element."]);
    }

    public string Name { get; }
    public string File { get; }
    public XElement Root { get; }

    /// <summary>What was made from the text; there is only one of each.</summary>
    public Template? Template { get; set; }
    public Asset? Asset { get; set; }

    /// <summary>What a use of the template may pass in, with the text that holds otherwise.</summary>
    public IReadOnlyDictionary<string, string> Parameters { get; } = new Dictionary<string, string>();
}
