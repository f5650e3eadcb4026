using System.Xml;
using System.Xml.Linq;

namespace Vorsk.Engine;

/// <summary>One use of a piece of template text: its file, the values of its parameters and the names of its objects.</summary>
/// <param name="outer">The text that uses this one; names not found here are looked for there.</param>
sealed class Scope(string file, Scope? outer = null)
{
    readonly Dictionary<string, List<ObjectPlan>> objects = new(StringComparer.OrdinalIgnoreCase);

    public Dictionary<string, string> Arguments { get; } = [];

    /// <summary>Where objects written inside the use of a template go.</summary>
    public Slot? Slot { get; set; }

    /// <summary>Has the template's own text for each parameter that its user left out.</summary>
    public Scope WithDefaults(TemplateSource source)
    {
        foreach (var (name, text) in source.Parameters) Arguments.TryAdd(name, text);
        return this;
    }

    public string At(XObject node) => $"{file}:{((IXmlLineInfo)node).LineNumber}";

    public void Declare(ObjectPlan plan)
    {
        if (!objects.TryGetValue(plan.Name, out var same)) objects[plan.Name] = same = [];
        same.Add(plan);
    }

    /// <summary>The objects of this name; a member may differ from it by case and a leading underscore.</summary>
    public IReadOnlyList<ObjectPlan> Named(string name) =>
        objects.GetValueOrDefault(name) ?? objects.GetValueOrDefault(name.TrimStart('_')) ?? outer?.Named(name) ?? [];
}
