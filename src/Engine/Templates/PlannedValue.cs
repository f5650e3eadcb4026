namespace Vorsk.Engine;

/// <summary>What a member is set to when a template is built.</summary>
abstract class PlannedValue
{
    /// <summary>It needs all objects of the template to exist.</summary>
    public virtual bool IsLink => false;
    public abstract object? Make(Building building);
}

sealed class Constant(object value) : PlannedValue
{
    public override object Make(Building building) => value;
}

sealed class ListValue(Type type, Type item, IReadOnlyList<PlannedValue> items) : PlannedValue
{
    public override bool IsLink => items.Any(static i => i.IsLink);
    public override object Make(Building building) =>
        TextValues.MakeList(type, item, [.. items.Select(i => i.Make(building))]);

    public IReadOnlyList<PlannedValue> Items => items;
}

sealed class DataValue(HolderPlan plan) : PlannedValue
{
    public override bool IsLink => plan.Settings.Any(static s => s.Value.IsLink);

    public override object Make(Building building)
    {
        object made = plan.Create();
        plan.Apply(made, building, links: false);
        plan.Apply(made, building, links: true);
        return made;
    }
}

sealed class AssetValue(Templates templates, string name, Type type) : PlannedValue
{
    public override object Make(Building building) => templates.LoadAsset(name, type);
}

/// <summary>Another object of the template or one of its components; known once the whole template was read.</summary>
sealed class Link(Type type) : PlannedValue
{
    public ObjectPlan? Target { get; set; }
    public override bool IsLink => true;

    public override object? Make(Building building)
    {
        if (Target is null) return null;
        var target = building[Target];
        return type == typeof(SceneObject) ? target : target.Get(type);
    }
}

/// <summary>A call of a named operation, set on events and on members that hold an action.</summary>
sealed class CallValue(Type delegateType) : PlannedValue
{
    public ObjectPlan? Target { get; set; }
    public Operation? Operation { get; set; }
    public object? Argument { get; set; }
    public override bool IsLink => true;

    public override object? Make(Building building)
    {
        if (Target is null || Operation is null) return null;
        return new AuthoredCall(building[Target].Get(Operation.Owner)!, Operation, Argument).ToDelegate(delegateType);
    }
}

/// <summary>A clip is the same for all animators that a template makes.</summary>
sealed class ClipValue : PlannedValue
{
    public Clip? Clip { get; set; }
    public override object? Make(Building building) => Clip;
}
