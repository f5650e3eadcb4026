using KelGameLogic;

namespace Vorsk.Client;

/// <summary>How something is shown that lasts on a unit: a status, or an effect of one class of records.</summary>
[Authored]
public sealed class StatusLook
{
    /// <summary>The name of the status, or else of the record's class.</summary>
    public string Of { get; set; } = "";
    /// <summary>Only where it makes a number smaller, or only where it doesn't.</summary>
    public bool? Lowers { get; set; }
    /// <summary>Only where it comes from this fighter; none for all others.</summary>
    public FighterLook? From { get; set; }

    public Template? Effect { get; set; }
    public MODEL_HIT_BOX At { get; set; } = MODEL_HIT_BOX.FEET;

    /// <summary>For the interface; none for what the player need not know.</summary>
    public string Icon { get; set; } = "";
}

/// <summary>Parts of a unit that effects hold on to.</summary>
public enum MODEL_HIT_BOX
{
    FEET,
    BODY,
    HEAD,
}

/// <summary>The looks of everything that can last on a unit.</summary>
[Authored("StatusLooks")]
public sealed class StatusLooks : Asset
{
    readonly Dictionary<(SkillEffectData Record, FighterLook From), StatusLook?> found = [];

    public List<StatusLook> Statuses { get; set; } = [];

    /// <param name="source">Who the effect comes from.</param>
    public StatusLook? Find(EffectInstance effect, FighterLook source)
    {
        if (found.TryGetValue((effect.Data, source), out var known)) return known;
        return found[(effect.Data, source)] = Search(effect, source) ?? Search(effect, null);
    }

    StatusLook? Search(EffectInstance effect, FighterLook? source)
    {
        string name = KindOf(effect.Data)?.ToString() ?? effect.Data.GetType().Name;
        bool lowers = effect is ValueEffectInstance { Modifier: var modifier } && modifier < FInt.One;
        return Statuses.Find(look => look.Of == name && look.From == source && (look.Lowers ?? lowers) == lowers);
    }

    internal static StatusKind? KindOf(BaseActionData record) => record switch
    {
        BoolStatusEffectData status => status.Kind,
        StackableStatusEffectData status => status.Kind,
        AttributeStackableSkillEffectData stat => stat.Status,
        _ => null,
    };
}
