using System.Collections;
using System.ComponentModel.DataAnnotations;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Vorsk.Engine;

/// <summary>A value of a component as text, for developers to look at and change while it runs, as in a template.</summary>
public sealed class FieldView
{
    readonly Component owner;
    readonly PropertyInfo property;
    readonly Member? member;

    FieldView(Component owner, PropertyInfo property)
    {
        (this.owner, this.property) = (owner, property);
        member = MemberTable.Of(owner.GetType()).Find(property.Name);
        if (member is not null && !Values.Knows(ItemType(member.Type) ?? member.Type)) member = null;
    }

    public string Name => property.Name;
    public bool CanChange => member is not null;
    public bool IsSwitch => property.PropertyType == typeof(bool);

    /// <summary>The ends of a number that has some.</summary>
    public (float Min, float Max)? Range => property.GetCustomAttribute<RangeAttribute>() is { } range
        ? (Convert.ToSingle(range.Minimum, CultureInfo.InvariantCulture),
            Convert.ToSingle(range.Maximum, CultureInfo.InvariantCulture)) : null;

    TextValues Values => owner.Scene.Templates.Values;

    /// <summary>Of a value that can't be told, why not.</summary>
    /// <exception cref="FormatException">The new text is no such value.</exception>
    public string Text
    {
        get
        {
            try { return Show(property.GetValue(owner, BindingFlags.DoNotWrapExceptions, null, null, null)); }
            catch (ArithmeticException e) { return e.Message; }
        }
        set => member!.Set(owner, Read(member.Type, value));
    }

    /// <summary>The values that the component has beyond those of a base, in the order of its code.</summary>
    public static IEnumerable<FieldView> Of(Component component, Type @base) => component.GetType()
        .GetProperties(BindingFlags.Instance | BindingFlags.Public)
        .Where(property => property.GetIndexParameters().Length == 0 && property.DeclaringType!.IsSubclassOf(@base))
        .Select(property => new FieldView(component, property));

    object Read(Type type, string text)
    {
        if (ItemType(type) is not { } item) return Values.Read(type, text);
        string[] items = text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        return TextValues.MakeList(type, item, [.. items.Select(one => Values.Read(item, one))]);
    }

    /// <summary>Of a list that is written with semicolons.</summary>
    Type? ItemType(Type type) => Values.Knows(type) ? null : TextValues.ItemType(type);

    static string Show(object? value) => value switch
    {
        null => "",
        bool yes => yes ? "yes" : "no",
        Vector3 v => string.Create(CultureInfo.InvariantCulture, $"{v.X:0.###} {v.Y:0.###} {v.Z:0.###}"),
        Vector2 v => string.Create(CultureInfo.InvariantCulture, $"{v.X:0.###} {v.Y:0.###}"),
        string text => text,
        IEnumerable list => string.Join("; ", list.Cast<object?>().Select(Show)),
        Component component => component.Name,
        SceneObject found => found.Name,
        Asset asset => asset.Name,
        Template template => template.Name,
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString() ?? "",
    };
}
