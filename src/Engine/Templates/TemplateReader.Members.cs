using System.Xml.Linq;

namespace Vorsk.Engine;

sealed partial class TemplateReader
{
    /// <summary>
    /// Sets what an attribute of an object's element names: a trait of the object or a member of its components.
    /// </summary>
    void Set(ObjectPlan plan, XAttribute attribute, Scope scope)
    {
        if (Text(attribute, scope) is not { } text) return;
        switch (attribute.Name.LocalName)
        {
            case "id" or "add" or "style" or "if": break;
            case "active": plan.Active = Convert<bool>(text, attribute, scope); break;
            case "layer": plan.Layer = Convert<int>(text, attribute, scope); break;
            case var name when name.StartsWith("lying.", StringComparison.Ordinal):
                SetLying(plan, name[6..], attribute, text, scope);
                break;
            default: Set(plan.Holders, attribute, text, scope); break;
        }
    }

    void SetLying(ObjectPlan plan, string name, XAttribute attribute, string text, Scope scope)
    {
        if (FindMember(plan.Holders, name, attribute, scope) is not var (holder, member)) return;
        if (FromText(member.Type, text, holder, attribute, scope) is not Constant value) return;
        var changes = Changes(plan);
        if (changes is null)
        {
            changes = new();
            var by = AddComponent(plan, typeof(ByShape), scope, scope.At(attribute));
            by.Settings.Add((by.Members.Find("changes")!, new Constant(changes)));
        }
        changes.Add(holder.Type, member, value.Make(null!));
        unlinked.Add(() => changes.Complete(holder, member));
    }

    static ShapeChanges? Changes(ObjectPlan plan) =>
        plan.Component(typeof(ByShape)) is { Settings: [var (_, set), ..] } ? (ShapeChanges?)set.Make(null!) : null;

    /// <summary>What holds for any shape comes first, so that what holds for lying windows isn't taken back by it.</summary>
    static IEnumerable<XAttribute> InOrder(XElement element) =>
        element.Attributes().OrderBy(static a => a.Name.LocalName.StartsWith("lying.", StringComparison.Ordinal));

    void Set(IReadOnlyList<HolderPlan> holders, XAttribute attribute, string text, Scope scope)
    {
        if (FindMember(holders, attribute.Name.LocalName, attribute, scope) is not var (holder, member)) return;
        holder.Settings.Add((member, FromText(member.Type, text, holder, attribute, scope)));
        if (holder.Owner is { } owner) Changes(owner)?.Forget(holder.Type, member);
    }

    /// <summary>Sets a member that is too long for an attribute: a text, a value of several fields, or a list.</summary>
    void SetFromElement(IReadOnlyList<HolderPlan> holders, XElement element, Scope scope)
    {
        if (FindMember(holders, element.Name.LocalName, element, scope) is not var (holder, member)) return;
        PlannedValue value;
        if (!element.HasElements && !element.HasAttributes)
            value = FromText(member.Type, Expand(element.Value.Trim(), element, scope), holder, element, scope);
        else if (TextValues.ItemType(member.Type) is { } item)
            value = new ListValue(member.Type, item, [.. element.Elements().Select(e => ReadItem(e, item, holder.Owner, scope))]);
        else if (!element.HasAttributes && element.Elements().ToList() is [var only] && char.IsUpper(only.Name.LocalName[0]))
            value = ReadItem(only, member.Type, holder.Owner, scope);
        else
            value = new DataValue(ReadData(element, member.Type, holder.Owner, scope));
        holder.Settings.Add((member, value));
    }

    /// <summary>Gives data that is written inside an object to the member that can hold it.</summary>
    void Hold(IReadOnlyList<HolderPlan> holders, Type type, XElement element, Scope scope)
    {
        foreach (var holder in holders)
            foreach (var member in holder.Members.All)
            {
                if (TextValues.ItemType(member.Type) is not { } item || !item.IsAssignableFrom(type)) continue;
                var value = new DataValue(ReadData(element, type, holder.Owner, scope));
                holder.Append(member, item, value);
                return;
            }
        Fault(scope, element, $"<{element.Parent?.Name}> can't hold <{element.Name}>.");
    }

    PlannedValue ReadItem(XElement element, Type expected, ObjectPlan? owner, Scope scope)
    {
        string name = element.Name.LocalName;
        var type = name == "Item" ? expected : TypeNames.Find(name);
        if (type is not null && expected.IsAssignableFrom(type)) return new DataValue(ReadData(element, type, owner, scope));
        Fault(scope, element, $"Here goes <Item> or a kind of {expected.Name}, not <{name}>.");
        return new Constant("");
    }

    HolderPlan ReadData(XElement element, Type type, ObjectPlan? owner, Scope scope)
    {
        var plan = new HolderPlan(type, owner, scope, scope.At(element));
        if (type.IsAbstract || type.GetConstructor([]) is null && !type.IsValueType)
        {
            Fault(scope, element, $"Say which kind of {type.Name} is meant, in an element of its name.");
            return plan;
        }
        foreach (var attribute in element.Attributes())
            if (Text(attribute, scope) is { } text) Set([plan], attribute, text, scope);
        foreach (var child in element.Elements())
        {
            string name = child.Name.LocalName;
            if (char.IsLower(name[0])) SetFromElement([plan], child, scope);
            else if (TypeNames.Find(name) is { } inner) Hold([plan], inner, child, scope);
            else Fault(scope, child, $"There is no class '{name}' for data.");
        }
        return plan;
    }

    /// <summary>Finds a member by "name" or "Component.name"; the first holder that has it wins.</summary>
    (HolderPlan Holder, Member Member)? FindMember(IReadOnlyList<HolderPlan> holders, string name, XObject at, Scope scope)
    {
        int dot = name.IndexOf('.');
        if (dot > 0)
        {
            var wanted = TypeNames.Find(name[..dot]);
            holders = [.. holders.Where(h => h.Type == wanted)];
            name = name[(dot + 1)..];
        }
        foreach (var holder in holders)
            if (holder.Members.Find(name) is { } member) return (holder, member);
        string known = string.Join(", ",
            holders.SelectMany(static h => h.Members.All).Select(static m => m.Name).Distinct().Order());
        Fault(scope, at, $"There is no '{name}' here, only: {known}.");
        return null;
    }
}
