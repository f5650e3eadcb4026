using System.Reflection;

namespace Vorsk.Engine;

/// <summary>A field, property or event that a template can set.</summary>
sealed class Member
{
    readonly MemberInfo info;

    public Member(MemberInfo info, string name)
    {
        this.info = info;
        Name = name;
        Type = info switch
        {
            PropertyInfo property => property.PropertyType,
            FieldInfo field => field.FieldType,
            _ => ((EventInfo)info).EventHandlerType!,
        };
    }

    /// <summary>The name in templates.</summary>
    public string Name { get; }
    public Type Type { get; }
    public bool IsCall => Type.IsSubclassOf(typeof(Delegate));
    public bool CanRead => info is FieldInfo or PropertyInfo { CanRead: true };
    MethodInfo? Setter => (info as PropertyInfo)?.SetMethod;
    MethodInfo? Getter => (info as PropertyInfo)?.GetMethod;

    /// <summary>Reading and writing for one owner without boxing, where the member is a property.</summary>
    public (Func<T> Get, Action<T> Set) Bind<T>(object owner) => Setter is not null && Getter is not null
        ? (Getter.CreateDelegate<Func<T>>(owner), Setter.CreateDelegate<Action<T>>(owner))
        : (() => (T)Get(owner)!, value => Set(owner, value));

    public object? Get(object owner) => info is FieldInfo field ? field.GetValue(owner) : ((PropertyInfo)info).GetValue(owner);

    public void Set(object owner, object? value)
    {
        switch (info)
        {
            case PropertyInfo property:
                property.SetValue(owner, value, BindingFlags.DoNotWrapExceptions, null, null, null);
                break;
            case FieldInfo field:
                field.SetValue(owner, value);
                break;
            case EventInfo happening:
                happening.AddEventHandler(owner, (Delegate?)value);
                break;
        }
    }
}
