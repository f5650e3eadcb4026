namespace Vorsk.Client;

/// <summary>How an action looks and sounds. What is left out is shown as usual for its kind.</summary>
[Authored("Look")]
public sealed class SkillLook
{
    /// <summary>The fighter's actions that look so, as its battle records name them.</summary>
    public string[] Of { get; set; } = [];

    /// <summary>
    /// The moves of the figure, one for each blow of the action in the order of its records; the last one also serves for the
    /// rest.
    /// </summary>
    public string[] Moves { get; set; } = [];

    /// <summary>The figure strikes when the action begins, not when its cast is over.</summary>
    public bool AtOnce { get; set; }

    /// <summary>The figure's move while the action carries the fighter somewhere.</summary>
    public string Motion { get; set; } = "";

    /// <summary>The colour of the fighter if left out.</summary>
    public Color? Color { get; set; }

    /// <summary>On the fighter while it draws back.</summary>
    public Template? Charge { get; set; }
    /// <summary>On the fighter while the action moves it.</summary>
    public Template? Trail { get; set; }
    /// <summary>Where a blow lands; as large as its area.</summary>
    public Template? Blow { get; set; }
    /// <summary>The same for blows that open from the fighter as a fan, where an action has both.</summary>
    public Template? Sweep { get; set; }
    /// <summary>The same for blows along a line.</summary>
    public Template? Thrust { get; set; }
    /// <summary>The same for areas in which nobody is hurt, as where foes are drawn together before a blow.</summary>
    public Template? Harmless { get; set; }
    /// <summary>On everybody who is hit.</summary>
    public Template? Hit { get; set; }
    /// <summary>What flies, lies or stands on the field because of the action.</summary>
    public Template? Thing { get; set; }
    /// <summary>What that turns into where it comes to rest.</summary>
    public Template? Rest { get; set; }
    /// <summary>Where that leaves the fighter.</summary>
    public Template? Release { get; set; }

    /// <summary>How high the fighter leaps.</summary>
    public float Height { get; set; }

    /// <summary>Heard when the action begins, when something leaves the fighter, and when a blow lands.</summary>
    public string Sound { get; set; } = "";
    public string ReleaseSound { get; set; } = "";
    public string BlowSound { get; set; } = "";

    /// <summary>How hard a blow shakes the camera, and for how many seconds.</summary>
    public float Shake { get; set; }
    public float ShakeTime { get; set; } = 0.25f;

    /// <summary>The camera draws near for a moment.</summary>
    public bool Great { get; set; }

    /// <summary>Whoever dies by it doesn't fall, but is gone at once.</summary>
    public bool LeavesNoBody { get; set; }

    /// <summary>The ground shows where the blow will land, for actions whose records don't mark it themselves.</summary>
    public bool Warns { get; set; }

    /// <summary>What is shown where the action reaches.</summary>
    public Template? BlowOn(GroundForm form, bool hurts) => (hurts ? null : Harmless) ?? form switch
    {
        GroundForm.Fan => Sweep,
        GroundForm.Rectangle => Thrust,
        _ => null,
    } ?? Blow;
}
