using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Finds the look of whatever the battle holds, by the names of its records.</summary>
public sealed class BattleLooks
{
    const string Folder = "effects/fighters/", Common = "everybody";

    /// <summary>Who is stunned for fewer steps only flinches, as bosses do.</summary>
    const uint ShortestStun = 8;

    static readonly SkillLook PlainSkill = new();
    static readonly StateLook Resting = new();

    readonly MstDataManager data;
    readonly BattleAssetManager? assets;
    readonly Dictionary<string, FighterLook> downloaded = [];
    readonly Dictionary<string, FighterLook> fighters = [];
    readonly Dictionary<(string Fighter, string Action), SkillLook> named = [];
    readonly Dictionary<uint, SkillLook> skills = [];
    readonly Dictionary<uint, float> breadths = [];
    readonly Dictionary<string, StateLook> states = [];
    readonly Dictionary<Type, StateLook?> statesByClass = [];

    /// <param name="assets">Models that were downloaded come before those of the game; none if they aren't loaded yet.</param>
    public BattleLooks(Templates templates, MstDataManager data, BattleAssetManager? assets = null)
    {
        (this.data, this.assets) = (data, assets);
        foreach (string file in templates.Names)
        {
            if (!file.StartsWith(Folder, StringComparison.Ordinal)) continue;
            var fighter = templates.Load<FighterLook>(file);
            string[] names = fighter.Of is [] ? [file[Folder.Length..]] : fighter.Of;
            foreach (string name in names)
            {
                fighters.Add(name, fighter);
                foreach (var skill in fighter.Skills)
                    foreach (string action in skill.Of) named.Add((name, action), skill);
            }
        }
        foreach (var state in templates.Load<StateLooks>("effects/states").States) states[state.Of] = state;
    }

    /// <summary>As its record is named in the content.</summary>
    public string NameOf(CreepEntity creep) => NameOf<CreepMstData>(creep.Model.Id);

    /// <summary>What all fighters do alike, and the look of those without one of their own.</summary>
    public FighterLook Everybody => fighters[Common];

    public FighterLook Fighter(UnitState unit) => unit.Entity switch
    {
        HeroEntity hero => Fighter<HeroMstData>(hero.Model.Id),
        CreepEntity creep => Fighter<CreepMstData>(creep.Model.Id),
        _ => Everybody,
    };

    /// <typeparam name="T">The class of the fighter's record.</typeparam>
    public FighterLook Fighter<T>(uint id)
    {
        var look = fighters.GetValueOrDefault(NameOf<T>(id), Everybody);
        string bundle = typeof(T) == typeof(HeroMstData)
            ? BundleNameUtil.GetHeroAssetName(id) : BundleNameUtil.GetCreepAssetName(id);
        if (assets?.GetTemplate(bundle) is not { } model) return look;
        if (!downloaded.TryGetValue(bundle, out var own)) downloaded[bundle] = own = look.With(FigureIn(model));
        return own;
    }

    static FigureModel? FigureIn(Template model)
    {
        var made = model.Create();
        var figure = made.GetInChildren<Figure>()?.Model;
        made.DestroyNow();
        return figure;
    }

    /// <summary>Other ways of a skill, as "longStrike wide", look like the skill itself.</summary>
    public SkillLook Skill(uint actionId)
    {
        if (skills.TryGetValue(actionId, out var known)) return known;
        string[] path = NameOf<ActionData>(actionId).Split(' ')[0].Split('/');
        var look = path is [var fighter, var action]
            ? named.GetValueOrDefault((fighter, action)) ?? named.GetValueOrDefault((Common, action)) : null;
        return skills[actionId] = look ?? PlainSkill;
    }

    /// <summary>
    /// How much larger the area of another way of a skill is than that of the skill itself; 1 for all other actions.
    /// </summary>
    public float Breadth(uint actionId)
    {
        if (breadths.TryGetValue(actionId, out float known)) return known;
        float area = 0, usual = 0;
        if (NameOf<ActionData>(actionId).Contains(' ')) (area, usual) = (Reach(actionId), Reach(actionId / 10));
        return breadths[actionId] = area > 0 && usual > 0 ? area / usual : 1;
    }

    /// <summary>The radius of the largest area that an action has.</summary>
    float Reach(uint actionId) =>
        data.GetData<ActionData>(actionId) is not { } action ? 0 : action.Descendants.Max(part => part switch
    {
        SelfCollideStateData zone => zone.Radius.ToFloat(),
        CircleSkillSetupData circle => circle.GetRadius(0).ToFloat(),
        _ => 0,
    });

    /// <summary>
    /// How a unit in this state looks. What runs inside another state is seen where the outer one has no look of its own.
    /// </summary>
    /// <param name="shown">The state whose progress the figure shows.</param>
    public StateLook State(StateInstance? running, out StateInstance? shown)
    {
        for (shown = running; shown != null; shown = (shown as WrappingActionState)?.Inner)
            if ((shown is StunState { Duration: < ShortestStun }
                ? states.GetValueOrDefault("Flinch") : Find(shown.GetType())) is { } look)
            {
                shown = shown.Innermost;
                return look;
            }
        return Resting;
    }

    string NameOf<T>(uint id) => data.TableOf(typeof(T))?.NameOf(id) ?? "";

    /// <summary>The look of a class or of the nearest one that it is derived from.</summary>
    StateLook? Find(Type type)
    {
        if (statesByClass.TryGetValue(type, out var known)) return known;
        StateLook? look = null;
        for (var at = type; at != null && look == null; at = at.BaseType) look = states.GetValueOrDefault(at.Name);
        return statesByClass[type] = look;
    }
}
