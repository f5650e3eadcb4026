using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Lets everything that the players gather fly to the list of objectives. The list counts a thing when it has arrived.
/// </summary>
public sealed class BattleObjectiveUIFeedbackManager : InterfaceComponent
{
    readonly Dictionary<ObjectiveKind, int> arrived = [];
    int objectiveObjectsCount, flying;

    /// <summary>What flies, with an image that shows the kind.</summary>
    public Template? Marker { get; set; }

    /// <summary>The pictures, one for each <see cref="ObjectiveKind"/>.</summary>
    public List<Sprite> Sprites { get; set; } = [];

    /// <summary>Seconds from one thing to the next.</summary>
    public float DelayPerObjectiveUI { get; set; } = 0.12f;

    public bool IsAllObjectiveUIMoved => flying == 0;
    public int GetObjectivesMoved(ObjectiveKind kind) => arrived.GetValueOrDefault(kind);

    /// <param name="items">Everything that has been gathered in the level.</param>
    public void Follow(StepList<GatheredObjective> items, BattleHud hud)
    {
        if (items.Count == 0)
        {
            objectiveObjectsCount = 0;
            arrived.Clear();
            return;
        }
        if (items.Count <= objectiveObjectsCount) return;
        float delay = 0;
        for (; objectiveObjectsCount < items.Count; objectiveObjectsCount++)
        {
            // Foes drop the same things everywhere, but only some levels are about them.
            if (!hud.Objectives.Counts(items[objectiveObjectsCount].Kind)) continue;
            hud.Objectives.OpenObjectivePermanently();
            Launch(items[objectiveObjectsCount], delay, hud);
            delay += DelayPerObjectiveUI;
        }
    }

    void Launch(GatheredObjective item, float delay, BattleHud hud)
    {
        flying++;
        this.After(delay, () =>
        {
            var from = MapSingleton.Instance!.GetUIPos(item.Position.OnGround(), Rect);
            var target = hud.Current.ObjectiveUIHandler.GetObjectiveCheckboxTransform(item.Kind);
            var marker = Marker!.Create(Object).Get<ObjectiveUIObject>()!;
            marker.Fly(Sprites[(int)item.Kind], from, target, () => Arrive(item.Kind));
        });
    }

    void Arrive(ObjectiveKind kind)
    {
        flying--;
        arrived[kind] = GetObjectivesMoved(kind) + 1;
    }
}
