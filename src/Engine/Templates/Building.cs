namespace Vorsk.Engine;

/// <summary>
/// One building of a template: makes all objects, sets plain values, then what refers to other objects, then wakes it.
/// </summary>
sealed class Building(int objects)
{
    readonly SceneObject[] made = new SceneObject[objects];

    public SceneObject this[ObjectPlan plan] => made[plan.Index];

    public SceneObject Make(ObjectPlan plan, Scene scene, SceneObject? parent)
    {
        var root = MakeObjects(plan, scene, parent);
        SetLinks(plan);
        return root;
    }

    public SceneObject[] MakeAll(IReadOnlyList<ObjectPlan> plans, Scene scene)
    {
        SceneObject[] roots = [.. plans.Select(p => MakeObjects(p, scene, null))];
        foreach (var plan in plans) SetLinks(plan);
        return roots;
    }

    SceneObject MakeObjects(ObjectPlan plan, Scene scene, SceneObject? parent)
    {
        var one = new SceneObject(plan.Name, scene, parent, awake: false)
        {
            Layer = plan.Layer,
            ActiveSelf = plan.Active,
        };
        made[plan.Index] = one;
        foreach (var component in plan.Components)
        {
            if (component.Type != typeof(Transform)) one.Attach((Component)component.Create());
            component.Apply(one.Get(component.Type)!, this, links: false);
        }
        foreach (var child in plan.Children) MakeObjects(child, scene, one);
        return one;
    }

    void SetLinks(ObjectPlan plan)
    {
        foreach (var component in plan.Components) component.Apply(this[plan].Get(component.Type)!, this, links: true);
        foreach (var child in plan.Children) SetLinks(child);
    }
}
