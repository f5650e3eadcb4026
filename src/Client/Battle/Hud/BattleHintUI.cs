using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Tells the player over the hero, for a moment, why an order came to nothing.</summary>
public sealed class BattleHintUI : InterfaceComponent
{
    [Child] readonly Label text = null!;
    [Child] readonly Image image = null!;
    float timer;

    public SoundClip? Sound { get; set; }

    /// <summary>A hint that comes while another one is shown takes its place, but no more time.</summary>
    public void ShowBattleHint(BattleHintType hint, float seconds)
    {
        if (timer <= 0)
        {
            Get<Animator>()!.Play("StatusBarMovement", time: 0);
            timer = seconds;
            // While a skill reloads nothing was refused, and it says so again and again.
            if (Sound != null && hint != BattleHintType.Reloading) AudioManager.Instance.PlayEffect(Sound);
        }
        if (GetHintText(hint) is not { } words) return;
        text.Text = words;
        image.Object.ActiveSelf = true;
    }

    public void HideBattleHint()
    {
        timer = 0;
        image.Object.ActiveSelf = false;
    }

    /// <summary>Keeps the hint over the hero's health bar.</summary>
    public void Follow(Vector3 bar)
    {
        if (MapSingleton.Instance is not { } map) return;
        Rect.AnchoredPosition = Rect.ParentRect!.CalculateUIPos(bar, map.GameplayCamera);
    }

    public string? GetHintText(BattleHintType hint) => KeyOf(hint) is { } key ? Interface.Translate(key) : null;

    protected override void Created() => HideBattleHint();

    protected override void Update()
    {
        // A frame late, so that a hint that is asked for again and again stays.
        if (timer > 0) timer -= Time.Delta;
        else HideBattleHint();
    }

    static string? KeyOf(BattleHintType hint) => hint switch
    {
        BattleHintType.HeroStunned => "#BATTLE_HINT_HERO_STUNNED",
        BattleHintType.SkillIsOnCoolDown => "#BATTLE_HINT_SKILL_ON_CD",
        BattleHintType.Interrupted => "#BATTLE_HINT_INTERRUPTED",
        BattleHintType.Reloading => "#BATTLE_HINT_RELOADING",
        BattleHintType.IsDisarmed => "#BATTLE_HINT_DISARMED",
        BattleHintType.NoTargetInRange => "#BATTLE_HINT_NO_TARGET_IN_RANGE",
        _ => null,
    };
}
