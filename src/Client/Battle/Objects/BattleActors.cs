using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Shows everything on the field that moves, strikes, flies and vanishes: after each step it walks the world in the order of its
/// ids and gives each object the presenter that fits.
/// </summary>
public sealed class BattleActors : Component, IBattleView
{
    /// <summary>Blows shake the camera most at first.</summary>
    static readonly Curve fading = new(new(0, 1, 0, 0), new(1, 0, -2, -2));

    readonly Dictionary<uint, ClientObjectStateController> actors = [];
    readonly List<ClientObjectStateController> leaving = [], gone = [];
    readonly Dictionary<uint, FighterLook> fighters = [];
    readonly List<BattleEffect> remains = [];
    readonly ActorSounds sounds = new();
    BattleFeedback feedback = null!;
    StatusLooks statusLooks = null!;
    MissionLook mission = null!;
    LevelLook level = null!;
    uint shownStep;

    ActorPool Pool => field ??= new(this);

    [Child] public BattleEffects Effects { get; private set; } = null!;
    [Child] public GroundMarks Marks { get; private set; } = null!;
    [Child] public BattleDamageFeedbackManager Numbers { get; private set; } = null!;

    /// <summary>What is shown where a skill says nothing of its own.</summary>
    public Template? FriendlyThing { get; set; }
    public Template? HostileThing { get; set; }
    public Template? RoundBlow { get; set; }
    public Template? UsualHit { get; set; }
    public Template? CriticalHit { get; set; }
    public Template? Healing { get; set; }

    /// <summary>The camera's answer to the great skills of the player's own heroes.</summary>
    public CameraZoomTween? GreatZoom { get; set; }

    public BattleLooks Looks { get; private set; } = null!;
    public uint PlayerId { get; private set; }
    public uint TeamId { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>The hero that the player steers; null while there is none.</summary>
    internal UnitController? Steered { get; private set; }

    /// <summary>What units show and leave again all the time.</summary>
    internal ClientStateCacheManager Cache { get; } = new();

    /// <summary>Who shows an object of the battle; null for one that isn't shown (any more).</summary>
    public ClientObjectStateController? Find(uint objectId) => actors.GetValueOrDefault(objectId);

    /// <summary>The same for a hero or a creep; null for anything else.</summary>
    public UnitController? FindUnit(uint objectId) => Find(objectId) as UnitController;

    public void Begin(GameLogicFacade logic)
    {
        Looks = new(Scene.Templates, logic.Data, BattleAssetManager.Instance);
        statusLooks = Scene.Templates.Load<StatusLooks>("effects/statuses");
        feedback = new(this);
        mission = new MissionLooks(Scene.Templates, logic.Data).Find(logic.Mission.Data.Id);
        Preparation.Run(this, logic, mission);
        (PlayerId, TeamId) = ClientManager.Instance is { } client ? (client.PlayerId, client.TeamId) : (1, 1);
    }

    /// <summary>After the last blow the heroes cheer or mourn until the picture changes.</summary>
    public void OnPhase(LevelPhase phase, GameState state)
    {
        if (phase == LevelPhase.Intro) ClearRemains();
        bool hasWon = state.Mission.Running is not MissionLevelFinishState { HasFailed: true };
        foreach (var actor in actors.Values)
        {
            if (actor is not UnitController { IsHero: true } hero) continue;
            if (phase == LevelPhase.Finished) hero.Finish(hasWon);
            else if (phase != LevelPhase.Transition) hero.GoOn();
        }
    }

    public void OnStep(GameState state)
    {
        // Steps that are computed again, since an order came late, have been shown before.
        bool isNew = state.Tag > shownStep;
        shownStep = Math.Max(shownStep, state.Tag);
        level = mission.Level(state.Mission.LevelIndex);
        sounds.BeginStep();
        foreach (var item in state.Objects) Show(item, state);
        LetGo(state);
        sounds.BeginHits();
        if (isNew && ClientManager.Instance is not { IsCatchingUp: true }) feedback.Show(state);
    }

    public void OnFrame(GameState state, float fraction)
    {
        Steered = state.OwnHero() is { IsDead: false } hero ? FindUnit(hero.Id) : null;
        foreach (var item in state.Objects) Find(item.Id)?.OnFrame(item, state, fraction);
    }

    public void OnPause(bool paused) => IsPaused = paused;

    public void End()
    {
        foreach (var actor in actors.Values) actor.Rest();
    }

    public void Play(string sound)
    {
        if (ClientManager.Instance is not { IsCatchingUp: true }) sounds.Play(sound);
    }

    /// <summary>The same for what happens all the time.</summary>
    public void PlayRarely(string sound)
    {
        if (ClientManager.Instance is not { IsCatchingUp: true }) sounds.PlayRarely(sound);
    }

    public void Shake(float strength, float seconds)
    {
        if (strength > 0) MapSingleton.Instance?.ShakeCamera(new(strength, strength, 0), seconds, fading, fading);
    }

    internal StatusLook? FindStatusLook(EffectInstance effect) =>
        statusLooks.Find(effect, LookOf(effect.Context.Command.OwnerId));

    /// <summary>What an action puts onto the field.</summary>
    internal Template? ThingOf(uint actionId, bool isFriend) =>
        Looks.Skill(actionId).Thing ?? (isFriend ? FriendlyThing : HostileThing);

    /// <summary>The look of the fighter that an object of the battle is, or was: what it has thrown still flies.</summary>
    internal FighterLook LookOf(uint objectId) => fighters.GetValueOrDefault(objectId, Looks.Everybody);

    /// <summary>Shows what is left of a fighter. Some of it stays until the next level.</summary>
    internal void Leave(FighterLook fighter, Vector3 place, float scale)
    {
        if (Effects.Play(fighter.Remains, place, scale: scale) is { IsLasting: true } lasting) remains.Add(lasting);
    }

    internal void TakeBack(ClientObjectStateController actor)
    {
        leaving.Remove(actor);
        Pool.TakeBack(actor);
    }

    /// <summary>What the level has to add when a creep falls.</summary>
    internal void ShowFall(CreepEntity creep, Vector3 place, float scale)
    {
        if (Looks.NameOf(creep) != level.GreatFallOf) return;
        if (level.FallEffects is [_, ..] effects) Effects.Play(effects[Random.Shared.Next(effects.Count)], place, scale: scale);
        if (level.FallSounds is [_, ..] falls) Play(falls[Random.Shared.Next(falls.Count)]);
    }

    void ClearRemains()
    {
        foreach (var effect in remains) effect.End();
        remains.Clear();
    }

    void Show(EntityState item, GameState state)
    {
        if (!actors.TryGetValue(item.Id, out var actor) || !actor.Shows(item))
        {
            if (actor is not null) LetGo(actor);
            if (Take(item, state) is not { } taken) return;
            actors.Add(item.Id, actor = taken);
        }
        actor.SeenStep = state.Tag;
        actor.Step(item, state);
    }

    ClientObjectStateController? Take(EntityState item, GameState state)
    {
        if (leaving.Find(actor => actor.Shows(item)) is { } known)
        {
            leaving.Remove(known);
            known.ComeBack();
            return known;
        }
        var taken = Pool.Take(item);
        if (taken is UnitController unit) fighters[item.Id] = unit.Look;
        taken?.Init(this, item, state);
        return taken;
    }

    void LetGo(GameState state)
    {
        foreach (var actor in actors.Values)
            if (actor.SeenStep != state.Tag) gone.Add(actor);
        foreach (var actor in gone) LetGo(actor);
        gone.Clear();
    }

    void LetGo(ClientObjectStateController actor)
    {
        actors.Remove(actor.ObjectID);
        leaving.Add(actor);
        actor.Leave();
    }
}
