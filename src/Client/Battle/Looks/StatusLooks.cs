using KelGameLogic;

namespace Vorsk.Client;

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
