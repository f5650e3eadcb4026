using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The player's hands in a battle: turns fingers and keys into orders for the hero. One finger may hold a button, another one
/// steers, taps and flicks anywhere else; keys act as further fingers.
/// </summary>
public sealed partial class BattleInputManager : MonoManager<BattleInputManager>, IBattleView
{
    /// <summary>Stands for no finger, no button and no action.</summary>
    public const int DEFAULT_ID = -1337;

    /// <summary>The button index of the ultimate skill.</summary>
    public const int ULTI_BUTTON_INDEX = 3;

    const int MAX_TOUCH_COUNT = 2;

    MovementFinger movement = null!;
    SkillFinger skill = null!;
    BattleKeys keys = null!;
    BattleUIType eventThrowFlags;

    public BattleInputSettings InputSettings { get; set; } = new();

    /// <summary>Makes the orders and gives them to the battle.</summary>
    [NotAuthored]
    public BattleInputServerManager Orders { get; private set; } = null!;

    /// <summary>Tells what a skill does while its button is held.</summary>
    [NotAuthored]
    public ISkillDescriptionManager? SkillDescriptionManager { get; set; }

    /// <summary>Shows where the player tapped to attack; that of the layout in use.</summary>
    [NotAuthored]
    public BattleTouchFeedback? TouchFeedback { get; set; }

    /// <summary>The hero was told to move and not yet to stop.</summary>
    public bool IsMoving => movement.IsMoving;

    /// <summary>Every press casts at once, without aiming.</summary>
    public bool IsSkillQuickCastOnly { get; private set; }

    /// <summary>The skill that is being aimed won't be cast if it is let go now.</summary>
    internal bool IsTakingBack => skill is { IsAiming: true, IsCancelled: true };

    /// <summary>The finger that holds a button.</summary>
    internal int ButtonFinger => skill.Finger;

    /// <summary>The player fights with keys, and the buttons tell him theirs until he touches one.</summary>
    internal bool ShowsKeys { get; set; }

    internal static Input Input => Interface.Current.Input;

    internal static bool MayAct => ClientManager.Instance is { IsInputPaused: false };

    /// <summary>All buttons that can be seen, in the order in which they appeared.</summary>
    internal List<BattleInputButton> Buttons { get; } = [];

    internal InputGroups Groups { get; } = new();

    /// <summary>A command had no effect; the hero says why.</summary>
    public event Action<BattleHintType>? HintWanted;

    protected override void Init()
    {
        Orders = new(this);
        movement = new(this);
        skill = new(this);
        keys = new(this, skill);
    }

    /// <summary>A HUD layout begins to be used; its groups must be known by now.</summary>
    /// <param name="skillParents">The places of the skill cards, by button index.</param>
    public void InitUI(
        SceneObject movementParent, SceneObject skillsParent, IReadOnlyList<SceneObject> skillParents, SceneObject cancelParent)
    {
        movement.Use(FindOrMake<BattleInputDPad>(movementParent, "MovementPad"));
        skill.Use(FindOrMake<BattleInputDPad>(skillsParent, "SkillPad"), skillParents,
            FindOrMake<BattleInputButton>(cancelParent, "CancelButton"));
    }

    /// <summary>The layout is put away, as when the window is turned.</summary>
    public void DeInitUI()
    {
        skill.Drop();
        movement.Drop();
    }

    /// <summary>For tutorials.</summary>
    public void EnableSkillQuickCastOnly(bool enable) => IsSkillQuickCastOnly = enable;

    void IBattleView.Begin(GameLogicFacade logic) => ResetEventThrowFlags();

    void IBattleView.OnFrame(GameState state, float fraction)
    {
        if (MayAct) Orders.Update(state, fraction);
        else Orders.StandStill(state);
    }

    void IBattleView.End() => Orders.Clear();

    protected override void Update()
    {
        if (Input.WasLetGo || !MayAct)
        {
            skill.Cancel();
            keys.LetGo();
            movement.Wait();
            // The battle may go on meanwhile; what is pressed next must not be meant for the step that was seen last.
            Orders.Clear();
        }
        else UpdateBattleInput();
    }

    void UpdateBattleInput()
    {
        // A key often comes up in the frame in which the next one goes down.
        skill.Frame();
        keys.Frame();
        movement.Frame(BattleKeys.Direction);
    }

    /// <summary>The finger as it stands in this frame; null once it has left the screen, and for a third one.</summary>
    internal static Touch? FindTouch(int finger)
    {
        var touches = Input.Touches;
        for (int i = 0; i < Math.Min(touches.Count, MAX_TOUCH_COUNT); i++)
            if (touches[i].Finger == finger) return touches[i];
        return null;
    }

    /// <summary>A finger that has just come down beside all buttons; of two the later one.</summary>
    internal Touch? FindFreeTouch()
    {
        Touch? found = null;
        var touches = Input.Touches;
        for (int i = 0; i < Math.Min(touches.Count, MAX_TOUCH_COUNT); i++)
            if (touches[i].Phase == TouchPhase.Began && touches[i].Finger != skill.Finger
                && !Interface.Current.Pointers.IsOver(touches[i].Position))
                found = touches[i];
        return found;
    }

    /// <summary>The distance of two points of the screen as a share of its diagonal.</summary>
    internal static float ScreenShare(Vector2 way) => way.Length() / Interface.Current.Screen.Length();

    internal void Hint(BattleHintType hint) => HintWanted?.Invoke(hint);

    static T FindOrMake<T>(SceneObject parent, string template) where T : Component =>
        parent.GetInChildren<T>(inactive: true) ?? parent.Scene.Templates.Create(template, parent).Get<T>()!;
}
