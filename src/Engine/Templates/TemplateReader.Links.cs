using System.Xml.Linq;

namespace Vorsk.Engine;

sealed partial class TemplateReader
{
    ObjectPlan? FindTarget(string path, Type type, XObject at, Scope scope)
    {
        if (Find(path, scope, out string fault) is not { } target)
        {
            Fault(scope, at, fault);
            return null;
        }
        if (type == typeof(SceneObject) || target.Component(type) is not null) return target;
        Fault(scope, at, $"'{path}' has no {type.Name}.");
        return null;
    }

    /// <summary>Finds an object by a path whose first name is that of any object in the same file.</summary>
    static ObjectPlan? Find(string path, Scope scope, out string fault)
    {
        int slash = path.IndexOf('/');
        string first = slash < 0 ? path : path[..slash];
        var named = scope.Named(first);
        fault = named.Count == 0 ? $"There is no object '{first}' here." : $"There are {named.Count} objects '{first}' here.";
        if (named.Count != 1 || slash < 0) return named.Count == 1 ? named[0] : null;
        fault = $"There is no object '{path[(slash + 1)..]}' below '{first}'.";
        return named[0].Find(path[(slash + 1)..]);
    }

    /// <summary>Sets the members that are marked as children and that the template doesn't set itself.</summary>
    void LinkChildren(ObjectPlan plan, Scope scope)
    {
        foreach (var component in plan.Components)
            foreach (var (member, how) in component.Members.Children)
            {
                if (component.Scope != scope || component.Settings.Exists(s => s.Member == member)) continue;
                string path = how.Path ?? member.Name;
                // A component added where a template is used also finds what the template holds.
                var target = Find(path, scope, out string fault) ?? plan.Find(path);
                if (target is not null && (member.Type == typeof(SceneObject) || target.Component(member.Type) is not null))
                    component.Settings.Add((member, new Link(member.Type) { Target = target }));
                else if (!how.Optional)
                    faults.Add(
                        $"{component.Place}: {component.Type.Name} needs an object '{path}' with {member.Type.Name}. {fault}");
            }
    }

    /// <summary>
    /// Reads "Operation", "Object.Operation" or either with an argument in brackets. Without an object, the operation belongs to
    /// the nearest component from here upwards that has it.
    /// </summary>
    void LinkCall(CallValue call, string text, HolderPlan holder, XObject at, Scope scope)
    {
        int bracket = text.IndexOf('(');
        string name = bracket < 0 ? text : text[..bracket];
        int dot = name.LastIndexOf('.');
        var target = dot < 0 ? holder.Owner : FindTarget(name[..dot], typeof(SceneObject), at, scope);
        for (name = name[(dot + 1)..]; target is not null; target = dot < 0 ? target.Parent : null)
        {
            if (FindOperation(target, name) is not { } operation) continue;
            (call.Target, call.Operation) = (target, operation);
            if (bracket > 0 && operation.ArgumentType is { } type)
                call.Argument = Convert(type, text[(bracket + 1)..].TrimEnd(')'), at, scope);
            return;
        }
        Fault(scope, at, $"No component here has an operation '{name}'.");
    }

    static Operation? FindOperation(ObjectPlan plan, string name)
    {
        foreach (var component in plan.Components)
            if (Operation.Find(component.Type, name) is { } operation) return operation;
        return null;
    }
}
