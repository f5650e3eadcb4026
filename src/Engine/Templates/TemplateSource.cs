using System.Diagnostics.CodeAnalysis;
using System.Xml.Linq;

namespace Vorsk.Engine;

/// <summary>The text of one template: a file, or an entry of a library. It is read when it is needed, on any thread.</summary>
sealed class TemplateSource(string name, string file, Func<XElement> read)
{
    readonly Lock gate = new();
    volatile XElement? root;
    volatile bool whole;
    Dictionary<string, string> parameters = [];

    public string Name => name;
    public string File => file;

    public XElement Root
    {
        get
        {
            if (root is null) Read();
            return root;
        }
    }

    /// <summary>What a use of the template may pass in, with the text that holds otherwise.</summary>
    public IReadOnlyDictionary<string, string> Parameters
    {
        get
        {
            if (root is null) Read();
            return parameters;
        }
    }

    /// <summary>What was made from the text; there is only one of each.</summary>
    public Template? Template { get; set; }
    public Asset? Asset { get; set; }
    public bool IsAssetWhole { get => whole; set => whole = value; }

    [MemberNotNull(nameof(root))]
    void Read()
    {
        lock (gate)
        {
            if (root is not null) return;
            var element = read();
            if (element.Name.LocalName == "Template")
            {
                parameters = element.Attributes().Where(static a => a.Name != "name")
                    .ToDictionary(static a => a.Name.LocalName, static a => a.Value);
                if (element.Elements().Count() != 1)
                    throw new TemplateException([$"{new Scope(file).At(element)}: <Template> holds exactly one element."]);
                element = element.Elements().First();
            }
            root = element;
        }
    }
}
