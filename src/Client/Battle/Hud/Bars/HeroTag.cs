using KelGameLogic;

namespace Vorsk.Client;

/// <summary>What is written over a hero on the field.</summary>
public sealed class HeroTag : Component
{
    [Child] readonly Label playerName = null!;
    [Child] readonly NumberLabel hpText = null!;

    public void ShowName(string name, Color color) => (playerName.Text, playerName.Color) = (name, color);

    public void ShowHp(HeroState hero)
    {
        hpText.Enabled = PlayerSaveDataSingleton.Instance.NumericHeroHP;
        hpText.Show((long)hero.Hp.CurrentHP + hero.Shield.Total);
    }
}
