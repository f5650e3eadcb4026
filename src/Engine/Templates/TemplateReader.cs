using System.Xml.Linq;

namespace Vorsk.Engine;

/// <summary>
/// Turns template text into a plan of objects. It goes on after a fault, so that one reading tells all faults of a file.
/// </summary>
sealed partial class TemplateReader(Templates templates)
{
    readonly List<string> faults = [];
    readonly Stack<string> open = new();
    readonly List<Action> unlinked = [];
    readonly List<AssetValue> assets = [];

    /// <exception cref="TemplateException">The template has faults.</exception>
    public ObjectPlan ReadObjects(TemplateSource source)
    {
        var plan = Expand(source, new Scope(source.File));
        Finish();
        plan.Number(0);
        plan.Assets = assets;
        return plan;
    }

    /// <exception cref="TemplateException">The template has faults.</exception>
    public HolderPlan ReadAsset(TemplateSource source, Type type)
    {
        var scope = new Scope(source.File).WithDefaults(source);
        while (TypeNames.Find(source.Root.Name.LocalName) is null)
        {
            var used = templates.FindSource(source.Root.Name.LocalName)!;
            scope = Enter(used, source.Root, scope).WithDefaults(used);
            source = used;
        }
        var plan = ReadData(source.Root, type, null, scope);
        Finish();
        return plan;
    }

    /// <summary>Names can mean objects that are written further down, so they are looked up when all is read.</summary>
    void Finish()
    {
        for (int i = 0; i < unlinked.Count; i++) unlinked[i]();
        if (faults.Count > 0) throw new TemplateException([.. faults.Distinct()]);
    }

    void Fault(Scope scope, XObject at, string message) => faults.Add($"{scope.At(at)}: {message}");

    ObjectPlan Expand(TemplateSource source, Scope inner)
    {
        open.Push(source.Name);
        var plan = ReadObject(source.Root, inner.WithDefaults(source), source.Name[(source.Name.LastIndexOf('/') + 1)..]);
        open.Pop();
        return plan;
    }

    ObjectPlan ReadObject(XElement element, Scope scope, string? name = null)
    {
        var (plan, used) = Begin(element, scope);
        plan.Name = Text(element.Attribute("id"), scope) ?? name ?? element.Name.LocalName;
        scope.Declare(plan);
        var slot = used?.Slot ?? new Slot(plan, plan.Children.Count);

        AddComponents(plan, element.Attribute("add"), scope);
        ApplyStyles(plan, element.Attribute("style"), scope, 0);
        foreach (var attribute in InOrder(element))
            if (used?.Arguments.ContainsKey(attribute.Name.LocalName) != true) Set(plan, attribute, scope);
        foreach (var child in element.Elements()) ReadChild(plan, slot, child, scope);
        unlinked.Add(() => LinkChildren(plan, scope));
        return plan;
    }

    /// <returns>The object that the element's name stands for, and the scope of its template if it is one.</returns>
    (ObjectPlan Plan, Scope? Used) Begin(XElement element, Scope scope)
    {
        string name = element.Name.LocalName;
        // Inside its own definition, the name of a template means the component that it dresses up.
        if (templates.FindSource(name) is { } source && !open.Contains(source.Name))
        {
            var inner = Enter(source, element, scope);
            return (Expand(source, inner), inner);
        }
        var plan = new ObjectPlan(name);
        plan.Components.Add(new(typeof(Transform), plan, scope, scope.At(element)));
        if (name is not ("Object" or "Scene")) plan.Main = AddComponent(plan, name, element, scope);
        return (plan, null);
    }

    /// <summary>The inside of a template, with what its user passes in.</summary>
    Scope Enter(TemplateSource source, XElement user, Scope scope)
    {
        var inner = new Scope(source.File, scope);
        foreach (var attribute in user.Attributes())
            if (source.Parameters.ContainsKey(attribute.Name.LocalName) && Text(attribute, scope) is { } text)
                inner.Arguments[attribute.Name.LocalName] = text;
        return inner;
    }

    void ReadChild(ObjectPlan plan, Slot slot, XElement element, Scope scope)
    {
        if (element.Attribute("if") is { } condition && Text(condition, scope) is null or "no") return;
        string name = element.Name.LocalName;
        if (name == "Slot") scope.Slot = slot.Mark();
        else if (name == "Clip") ReadClip(plan, element, scope);
        else if (char.IsLower(name[0]) || name.Contains('.')) SetFromElement(plan.Holders, element, scope);
        else if (TypeNames.Find(name) is { } type && !type.IsSubclassOf(typeof(Component)))
            Hold(plan.Holders, type, element, scope);
        else slot.Add(ReadObject(element, scope));
    }

    void AddComponents(ObjectPlan plan, XAttribute? names, Scope scope)
    {
        foreach (string name in (Text(names, scope) ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            AddComponent(plan, name, names!, scope);
    }

    HolderPlan? AddComponent(ObjectPlan plan, string name, XObject at, Scope scope)
    {
        if (TypeNames.Find(name) is { } type && type.IsSubclassOf(typeof(Component)))
            return AddComponent(plan, type, scope, scope.At(at));
        bool inItself = templates.FindSource(name) is { } source && open.Contains(source.Name);
        Fault(scope, at, inItself ? $"The template '{name}' uses itself." : $"There is no template or component '{name}'.");
        return null;
    }

    static HolderPlan AddComponent(ObjectPlan plan, Type type, Scope scope, string place)
    {
        foreach (var needed in NeedsAttribute.Of(type))
            if (plan.Component(needed) is null) AddComponent(plan, needed, scope, place);
        var added = new HolderPlan(type, plan, scope, place);
        if (type.IsAssignableTo(typeof(Transform))) plan.Components[0] = added;
        else plan.Components.Add(added);
        return added;
    }

    void ApplyStyles(ObjectPlan plan, XAttribute? names, Scope scope, int depth)
    {
        foreach (string name in (Text(names, scope) ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (templates.Library.Style(name) is not var (style, place) || depth > 8)
            {
                Fault(scope, names!, $"There is no style '{name}'.");
                continue;
            }
            ApplyStyles(plan, style.Attribute("style"), place, depth + 1);
            foreach (var attribute in InOrder(style))
                if (attribute.Name != "name") Set(plan, attribute, place);
        }
    }
}
