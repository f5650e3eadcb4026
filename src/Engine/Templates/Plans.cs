namespace Vorsk.Engine;

/// <summary>A class with the settings that a template gives its instances.</summary>
/// <param name="owner">The object that it belongs to, if it isn't an asset.</param>
/// <param name="scope">The text in which it is written; its children are looked for by their names there.</param>
/// <param name="place">File and line.</param>
sealed class HolderPlan(Type type, ObjectPlan? owner, Scope scope, string place)
{
    public Type Type => type;
    public ObjectPlan? Owner => owner;
    public Scope Scope => scope;
    public string Place => place;
    public MemberTable Members { get; } = MemberTable.Of(type);
    public List<(Member Member, PlannedValue Value)> Settings { get; } = [];

    /// <summary>Adds an item to a list that is written piece by piece.</summary>
    public void Append(Member list, Type item, PlannedValue value)
    {
        int known = Settings.FindIndex(s => s.Member == list);
        if (known < 0) Settings.Add((list, new ListValue(list.Type, item, [value])));
        else Settings[known] = (list, new ListValue(list.Type, item, [.. Items(list), value]));
    }

    public IReadOnlyList<PlannedValue> Items(Member list) =>
        Settings.Find(s => s.Member == list).Value is ListValue value ? value.Items : [];

    public object Create() => Activator.CreateInstance(type, nonPublic: true)!;

    /// <param name="links">Whether to set what refers to other objects, or all the rest.</param>
    public void Apply(object target, Building building, bool links)
    {
        foreach (var (member, value) in Settings)
        {
            if (value.IsLink != links) continue;
            object? made = value.Make(building);
            member.Set(target, made);
            if (made is Delegate { Target: AuthoredCall call } && target is Component component) component.KeepCall(member, call);
        }
    }
}

/// <summary>A place among the children of an object, where more of them go.</summary>
sealed class Slot(ObjectPlan parent, int at)
{
    public void Add(ObjectPlan child) => parent.Insert(at++, child);
    public Slot Mark() => new(parent, at);
}

/// <summary>An object as a template describes it, with all templates that it uses written out.</summary>
sealed class ObjectPlan(string name)
{
    public string Name { get; set; } = name;
    public bool Active { get; set; } = true;
    public int Layer { get; set; }
    public ObjectPlan? Parent { get; private set; }
    public List<ObjectPlan> Children { get; } = [];
    public List<HolderPlan> Components { get; } = [];

    /// <summary>The component that the element is named for; its members are looked for first.</summary>
    public HolderPlan? Main { get; set; }
    public IReadOnlyList<HolderPlan> Holders => Main is null ? Components : [Main, .. Components.Where(c => c != Main)];

    /// <summary>Of the outermost object: all data that the template names.</summary>
    public IReadOnlyList<AssetValue> Assets { get; set; } = [];

    /// <summary>Its place among all objects of the template.</summary>
    public int Index { get; private set; }
    /// <summary>How many objects there are from here down.</summary>
    public int Count { get; private set; }

    public void Insert(int at, ObjectPlan child)
    {
        child.Parent = this;
        Children.Insert(at, child);
    }

    public HolderPlan? Component(Type type) => Components.Find(c => type.IsAssignableFrom(c.Type));

    public ObjectPlan? Find(string path)
    {
        var at = this;
        foreach (string name in path.Split('/')) at = at?.Children.Find(c => c.Name == name);
        return at;
    }

    public bool IsAtOrBelow(ObjectPlan above) => this == above || Parent?.IsAtOrBelow(above) == true;

    /// <summary>The path from an object above to this one.</summary>
    public string PathFrom(ObjectPlan above) =>
        this == above ? "" : Parent == above ? Name : $"{Parent!.PathFrom(above)}/{Name}";

    public void Number(int from)
    {
        Index = from;
        Count = 1;
        foreach (var child in Children)
        {
            child.Number(from + Count);
            Count += child.Count;
        }
    }
}
