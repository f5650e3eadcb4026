using System.Globalization;

namespace Vorsk.Client;

/// <summary>The hero's nine values: each with what he has himself and what his gear adds.</summary>
public sealed class CharacterEditStatPanel : HeroTab
{
    /// <summary>The same for everybody.</summary>
    const int AttackSpeed = 90, MovementSpeed = 80;

    [Child] readonly UIListHandler stats = null!;

    protected override void Show()
    {
        var own = HeroValues.Of(Master, Hero.Level, Hero.Rank);
        var gear = new HeroPower(App.Tables, ClientMstDataManager.Instance).GetTotalGearState(Hero);
        var record = HeroValues.RecordOf(Master);
        stats.UpdateData<HeroStat>(
        [
            new("#HP", own.Hp, gear.Hp),
            new("#PHYSICALATK", own.PhysicalAttack, gear.PhysicalAttack),
            new("#DIGITALATK", own.DigitalAttack, gear.MagicalAttack),
            new("#PHYSICALDEF", own.PhysicalDefence, gear.PhysicalDefence),
            new("#DIGITALDEF", own.DigitalDefence, gear.MagicalDefence),
            new("#ATTACKSPEED", AttackSpeed, gear.AttackSpeed),
            new("#MOVEMENTSPEED", MovementSpeed, gear.MoveSpeed),
            new("#CRITICALCHANCE", (int)(record?.CriticalChance ?? 0), 0, "{0}%"),
            new("#CRITICALDAMAGE", (int)(record?.CriticalDamage ?? 0), 0, "+{0}%"),
        ]);
    }
}

/// <param name="Name">A key.</param>
/// <param name="Form">How the number is written.</param>
public sealed record HeroStat(string Name, int Own, int Gear, string Form = "{0}");

/// <summary>A value as the sum of its parts.</summary>
public sealed class HeroStatRow : ListItem<HeroStat>
{
    [Child("Name")] readonly Label statName = null!;
    [Child] readonly Label statNum = null!;
    [Child] readonly Label parts = null!;

    protected override void Show(HeroStat stat)
    {
        statName.Key = stat.Name;
        statNum.Text = string.Format(CultureInfo.InvariantCulture, stat.Form, Common.ToCommaString(stat.Own + stat.Gear));
        parts.Text = $"{Common.ToCommaString(stat.Own)} <#74E08A>+{Common.ToCommaString(stat.Gear)}</color>";
    }
}
