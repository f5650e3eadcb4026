namespace Vorsk.Client;

/// <summary>Brings the gallery's page of small pieces for battles to life.</summary>
public sealed class PieceSamples : InterfaceComponent
{
    const uint Wanted = 5;
    const double Rest = 8;

    [Child] readonly SceneObject objectives = null!;
    [Child] readonly BattleObjectiveUI embers = null!;
    [Child] readonly BattleObjectiveUI gate = null!;
    [Child] readonly SpellListHandler spellList = null!;
    [Child] readonly SkillProgressIndicator skill = null!;
    [Child("Skill/Left")] readonly Label seconds = null!;
    [Child] readonly FloatingDPad pad = null!;
    CooldownFlow? rest;
    uint gathered;
    bool isSteering;

    public Sprite? EmberIcon { get; set; }
    public Sprite? GateIcon { get; set; }

    public void OnGather()
    {
        if (gathered < Wanted) embers.UpdateProgress(++gathered);
    }

    public void OnCast()
    {
        if (rest is { IsFlowRunning: true }) return;
        rest = new(new(0, 0, 0, 0, 0, Rest), ShowRest);
        rest.Start(this);
    }

    protected override void Started()
    {
        BattleInputManager.Instance!.ObjectiveClicked += () => objectives.ActiveSelf = !objectives.ActiveSelf;
        embers.Init(Wanted, EmberIcon!, "Gather embers");
        gate.Init(1, GateIcon!, "Take the upper gate");
        gate.UpdateProgress(1);
        string[] names = ["Hammer drop", "Whirlwind", "Shield bash", "Ember rain"];
        spellList.Init([.. names.Select(static (name,
            i) => new SpellUIItemData { SpellID = (uint)i + 1, SpellName = name })], [1, 3]);
        OnGather();
        OnCast();
        pad.Hide();
    }

    protected override void Update()
    {
        var touches = InputHelper.GetNonSkillTouches();
        if (touches.Count > 0 != isSteering)
        {
            isSteering = !isSteering;
            if (isSteering) pad.Show();
            else pad.Hide();
        }
        if (isSteering) pad.UpdateDirection(pad.Rect.FromScreen(touches[0].Position) - pad.Rect.Rect.Center);
    }

    void ShowRest(StCooldownData left)
    {
        skill.SetProgressOfIndicator((float)(left.TotalSeconds / rest!.Cooldown.TotalSeconds));
        seconds.Text = left.TotalSeconds > 0 ? $"{Math.Ceiling(left.TotalSeconds)}" : "";
    }
}
