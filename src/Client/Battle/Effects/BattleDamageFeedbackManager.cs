using System.Numerics;

namespace Vorsk.Client;

public enum DAMAGE_TYPE
{
    NORMAL,
    CRIT,
    HEAL,
    EFFECTIVE,
    NON_EFFECTIVE,
    MISS,
    BLOCK,
}

/// <summary>How the numbers of one kind look.</summary>
[Authored]
public sealed class DamageObject
{
    public DAMAGE_TYPE DamageType { get; set; }
    public Color Color { get; set; } = Color.White;
    /// <summary>Behind the text.</summary>
    public string Suffix { get; set; } = "";
    public float Size { get; set; } = 0.6f;
    /// <summary>The size with which it begins, as a share of its own.</summary>
    public float PopScale { get; set; } = 0.6f;
    public float PopTime { get; set; } = 0.14f;
    public float Rise { get; set; } = 0.9f;
    public float LifeTime { get; set; } = 0.7f;
}

/// <summary>Shows numbers and words over units. Newer ones are drawn over older ones.</summary>
public sealed class BattleDamageFeedbackManager : Component
{
    static readonly Random Chance = new();
    readonly Stack<DamageFeedback> free = [];
    int currentSortOrder;

    /// <summary>Of several entries for one type the first counts; a type without any shows nothing.</summary>
    public List<DamageObject> DamageObjects { get; set; } = [];

    /// <summary>How far apart numbers begin that come at the same place.</summary>
    public float Scatter { get; set; } = 0.35f;

    public bool IsPaused { get; set; }

    /// <param name="place">In the space of the map's models.</param>
    public void SpawnDamage(string damageValue, DAMAGE_TYPE damageType, Vector3 place)
    {
        if (DamageObjects.Find(item => item.DamageType == damageType) is not { } style) return;
        if (!free.TryPop(out var feedback))
        {
            var made = new SceneObject("Damage", Object) { ActiveSelf = false };
            made.Add<SpriteText>();
            feedback = made.Add<DamageFeedback>();
        }
        var offset = new Vector3(Chance.NextSingle() - 0.5f, 0, Chance.NextSingle() - 0.5f) * (2 * Scatter);
        feedback.Begin(this, style, damageValue + style.Suffix, place + offset, currentSortOrder++);
    }

    internal void TakeBack(DamageFeedback feedback)
    {
        feedback.Object.ActiveSelf = false;
        free.Push(feedback);
    }
}
