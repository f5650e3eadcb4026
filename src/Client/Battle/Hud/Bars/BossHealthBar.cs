using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The long bar of a boss at the upper edge.</summary>
public sealed class BossHealthBar : Component
{
    [Child] readonly Image hpBar = null!;
    [Child] readonly Image hpBarShield = null!;
    [Child] readonly Image hpBarDamage = null!;
    [Child] readonly Image hpBarHeal = null!;
    [Child] readonly Image hpBarHealOverTime = null!;
    [Child] readonly Image hpBarDamageOverTime = null!;
    [Child] readonly Image flash = null!;
    [Child] readonly NumberLabel hpText = null!;
    [Child] readonly Label bossName = null!;
    [Child] readonly Image typeIcon = null!;
    uint shownBoss;

    protected override void Created() => hpText.Between = " / ";

    public void Show(CreepState boss, HealthBar bar)
    {
        if (shownBoss != boss.Id) ShowName(boss);
        hpBar.FillAmount = bar.Hp;
        hpBarShield.FillAmount = bar.Shield;
        hpBarDamage.FillAmount = bar.Damage;
        hpBarHeal.FillAmount = bar.Heal;
        hpBarHealOverTime.FillAmount = bar.HealOverTime;
        hpBarDamageOverTime.Rect.AnchorMin = new(bar.DamageOverTimeStart, 0);
        hpBarDamageOverTime.Rect.AnchorMax = new(Math.Min(1, bar.DamageOverTimeStart + bar.DamageOverTime), 1);
        (flash.FillAmount, flash.Color) = (bar.Hp, Color.White.Faded(bar.Whiteness));
        hpText.Show(Math.Max(0, bar.CurrHp), bar.MaximumHp);
    }

    void ShowName(CreepState boss)
    {
        shownBoss = boss.Id;
        typeIcon.Sprite = ClassSprites.Find("class", boss.Entity.ModelType);
        bossName.Text = Interface.Current.Translate($"#creep_name_{boss.Entity.Model.Id}");
    }
}
