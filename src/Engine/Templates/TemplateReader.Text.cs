using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Vorsk.Engine;

sealed partial class TemplateReader
{
    [GeneratedRegex(@"\$(\$|\w+|\{\w+\})")]
    private static partial Regex Placeholder();

    /// <returns>
    /// The attribute's text with parameters and shared values filled in; null without attribute, or when nothing was passed in
    /// for the parameter that it consists of.
    /// </returns>
    string? Text(XAttribute? attribute, Scope scope)
    {
        if (attribute is null) return null;
        string text = Expand(attribute.Value, attribute, scope);
        return text.Length == 0 && attribute.Value.Length > 0 ? null : text;
    }

    string Expand(string text, XObject at, Scope scope) => !text.Contains('$') ? text : Placeholder().Replace(text, match =>
    {
        string name = match.Value.Trim('$', '{', '}');
        if (name.Length == 0) return "$";
        if (scope.Arguments.TryGetValue(name, out string? argument)) return argument;
        if (templates.Library.Value(name) is { } value) return value;
        Fault(scope, at, $"There is no parameter or shared value '{name}'.");
        return "";
    });

    T Convert<T>(string text, XObject at, Scope scope) where T : struct => Convert(typeof(T), text, at, scope) as T? ?? default;

    object? Convert(Type type, string text, XObject at, Scope scope)
    {
        try { return templates.Values.Read(type, text); }
        catch (Exception e) when (e is FormatException or IOException or TemplateException)
        {
            Fault(scope, at, e.Message);
            return null;
        }
    }

    PlannedValue FromText(Type type, string text, HolderPlan holder, XObject at, Scope scope)
    {
        if (type.IsSubclassOf(typeof(Delegate)))
            return Later(new CallValue(type), call => LinkCall(call, text, holder, at, scope));
        if (IsPartOfTree(type)) return Later(new Link(type), link => link.Target = FindTarget(text, type, at, scope));
        if (templates.Values.Knows(type))
            return Convert(type, text, at, scope) is { } value ? new Constant(value) : new Constant("");
        if (type == typeof(Template)) return Named(templates.Find(text), text, at, scope);
        if (type.IsSubclassOf(typeof(Asset)) || type == typeof(Asset))
            return templates.AssetType(text) is { } found && type.IsAssignableFrom(found)
                ? Add(new AssetValue(templates, text, type)) : Named(null, text, at, scope);
        if (TextValues.ItemType(type) is { } item)
            return new ListValue(type, item,
                [.. text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
                .Select(part => FromText(item, part, holder, at, scope))]);
        Fault(scope, at, $"A value of type {type.Name} can't be written in an attribute.");
        return new Constant("");
    }

    AssetValue Add(AssetValue value)
    {
        assets.Add(value);
        return value;
    }

    PlannedValue Named(object? found, string name, XObject at, Scope scope)
    {
        if (found is null) Fault(scope, at, $"There is no such template '{name}'.");
        return new Constant(found ?? "");
    }

    T Later<T>(T value, Action<T> link)
    {
        unlinked.Add(() => link(value));
        return value;
    }

    static bool IsPartOfTree(Type type) => type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component));
}
