namespace Core;

/// <summary>What a step shows, what may be pressed meanwhile, and what ends it.</summary>
[Authored]
public sealed class Lesson
{
    public TutorialComponents Step { get; set; }

    /// <summary>The text that asks the player for something; empty for a step that only waits.</summary>
    public string Hint { get; set; } = "";

    /// <summary>
    /// In a battle: what is said once the player has done it, the controls whose keys do it, and the picture of what a finger
    /// does.
    /// </summary>
    public string Praise { get; set; } = "";
    public BattleUIType Keys { get; set; }
    public Sprite? Gesture { get; set; }

    /// <summary>
    /// The only control of the screens that acts during this step, by its name and those above it, as in BottomBar/Shop. While
    /// that one isn't there, the next one leads to it.
    /// </summary>
    public List<string> At { get; set; } = [];

    /// <summary>Lines that are said one after the other. The step ends after them.</summary>
    public List<string> Speech { get; set; } = [];

    /// <summary>Ends at once if the step before has left the player where this one leads to.</summary>
    public bool PassesThrough { get; set; }

    /// <summary>Brings a player home who is elsewhere, as after a step back.</summary>
    public bool LeadsHome { get; set; }

    /// <summary>Tells the next step that the player is there already.</summary>
    public bool IsThere { get; set; }

    /// <summary>Seconds for what has begun to be seen, before the step ends.</summary>
    public float Seconds { get; set; }

    /// <summary>What the step reacts to. The first one that fits holds.</summary>
    public List<When> Reactions { get; set; } = [];
}

/// <summary>Something that happens during a step, and where that leads.</summary>
[Authored]
public sealed class When
{
    public ConstEvents Event { get; set; }

    /// <summary>
    /// What the event has to be about; anything if not said. @hero, @shop, @mission, @boss and @dialogue are those of the flow.
    /// </summary>
    public List<string> Is { get; set; } = [];

    /// <summary>The least number that the event has to tell.</summary>
    public int? AtLeast { get; set; }

    /// <summary>The step that follows; the next one if not said.</summary>
    public TutorialComponents? To { get; set; }

    /// <summary>As for the whole step, but only after this.</summary>
    public bool IsThere { get; set; }

    /// <summary>Tells the player why the lessons go on elsewhere.</summary>
    public string Notice { get; set; } = "";

    /// <summary>The step stays and asks for this instead.</summary>
    public string Hint { get; set; } = "";
    public List<string> At { get; set; } = [];
}
