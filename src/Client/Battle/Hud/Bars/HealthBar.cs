using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The parts of a unit's health bar as shares of its whole length: what is left, what was just lost or healed, and what effects
/// will still take and give. It knows only numbers, so that several bars can show the same unit.
/// </summary>
public sealed class HealthBar
{
    /// <summary>The share of the bar by which trail and heal move in a second.</summary>
    const float HpBarShrinkingRate = 1.26f;
    const float FlashTime = 0.3f;
    const int HpBetweenLines = 200, MostLines = 8;

    float damage, heal, flash;
    bool hasTrail, isHealing;

    public int MaximumHp { get; set; }
    public int CurrHp { get; private set; }
    public int CurrShield { get; private set; }

    public float Hp { get; private set; } = 1;
    /// <summary>Up to where HP and shield reach together.</summary>
    public float Shield { get; private set; } = 1;
    /// <summary>Up to where something was lost a moment ago.</summary>
    public float Damage => hasTrail ? damage : 0;
    /// <summary>Up to where the bar is growing.</summary>
    public float Heal => isHealing ? heal : 0;
    /// <summary>Up to where effects will heal.</summary>
    public float HealOverTime { get; private set; }
    /// <summary>How much effects will take, and where that begins.</summary>
    public float DamageOverTime { get; private set; }
    public float DamageOverTimeStart { get; private set; }
    /// <summary>From 1, right after a change, down to 0.</summary>
    public float FlashAmount => flash / FlashTime;
    /// <summary>How white the bar becomes. The trail still stands out from it.</summary>
    public float Whiteness => FlashAmount * 0.5f;

    /// <summary>
    /// The share of the bar from one line across it to the next: 200 HP, or so much more that a few lines are enough.
    /// </summary>
    public float Division
    {
        get
        {
            int step = HpBetweenLines;
            while (Total > step * (MostLines + 1)) step *= 2;
            return step / Total;
        }
    }

    /// <summary>A shield that reaches beyond full HP makes the scale larger.</summary>
    float Total => Math.Max(1, Math.Max(MaximumHp, CurrHp + CurrShield));

    /// <summary>Begins anew with a full bar.</summary>
    public void Init(int maximum)
    {
        (MaximumHp, CurrHp, CurrShield) = (maximum, maximum, 0);
        (Hp, Shield, HealOverTime, DamageOverTime, flash) = (1, 1, 0, 0, 0);
        hasTrail = isHealing = false;
    }

    /// <summary>Takes over what the battle says of the unit.</summary>
    public void Follow(UnitState unit)
    {
        if (!unit.IsDead) MaximumHp = (int)unit.Stats.MaxHP;
        UpdateHpBar((int)unit.Hp.CurrentHP, (int)unit.Hp.CurrentDOT, (int)unit.Hp.CurrentHOT, (int)unit.Shield.Total);
    }

    /// <param name="damageOverTime">HP that effects will still take.</param>
    /// <param name="healOverTime">HP that effects will still give.</param>
    public void UpdateHpBar(int hp, int damageOverTime, int healOverTime, int shield)
    {
        ShowOverTime(damageOverTime, healOverTime);
        int lostHp = CurrHp - hp, lostShield = CurrShield - shield;
        if (lostHp == 0 && lostShield == 0) return;
        (CurrHp, CurrShield) = (hp, shield);
        if (lostHp > 0 || lostShield > 0) ShowLoss(lostHp, lostShield);
        else if (lostHp < 0) ShowHeal();
        else (Hp, Shield) = (Share(hp), Share(hp + shield));
    }

    /// <summary>Moves trail, heal and flash on.</summary>
    public void Advance(float seconds)
    {
        float step = HpBarShrinkingRate * seconds;
        flash = Math.Max(0, flash - seconds);
        damage = Math.Max(Shield, damage - step);
        hasTrail &= damage > Shield;
        if (!isHealing) return;
        float growth = Math.Clamp(heal - Shield, 0, step);
        (Hp, Shield) = (Hp + growth, Shield + growth);
        isHealing = Shield < heal;
    }

    void ShowOverTime(int loss, int gain)
    {
        DamageOverTime = Share(loss);
        DamageOverTimeStart = Math.Max(0, Shield - loss / Total);
        HealOverTime = gain < 1 ? 0 : Math.Min(Shield + gain / Total, 1);
    }

    void ShowLoss(int lostHp, int lostShield)
    {
        Flash();
        if (isHealing && DamageOverTime > 0 && HealOverTime > 0)
        {
            // The bar is on its way already: only what is new goes off.
            float hp = lostHp / Total, all = hp + lostShield / Total;
            (Hp, Shield, heal) = (Math.Max(0, Hp - hp), Math.Max(0, Shield - all), Math.Max(0, heal - hp));
            return;
        }
        (Hp, Shield) = (Share(CurrHp), Share(CurrHp + CurrShield));
        (heal, damage) = (Shield, Share(CurrHp + lostHp));
        hasTrail |= !isHealing;
    }

    void ShowHeal()
    {
        Flash();
        heal = Share(CurrHp + CurrShield);
        isHealing = true;
    }

    /// <summary>A change during a flash doesn't begin it anew.</summary>
    void Flash()
    {
        if (flash == 0) flash = FlashTime;
    }

    float Share(int points) => Math.Clamp(points / Total, 0, 1);
}
