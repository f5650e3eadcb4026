namespace Vorsk.Client;

/// <summary>
/// Keeps presses that come a moment too early, and repeats them as soon as the hero can follow: while another one comes in, while
/// cards turn over, and an attack while he does what he can't break off.
/// </summary>
sealed class EarlyPresses(BattleInputManager hands, BattleKeys keys)
{
    readonly List<(ButtonType Type, int Place, Action Again)> kept = [];

    /// <summary>The step in which the next hero is told to come.</summary>
    uint change;

    public void AwaitHero() => change = ClientManager.Instance is { } client ? client.GetExeTag(client.ClientTag) : 0;

    /// <param name="place">Of a skill.</param>
    /// <returns>False when the hero can follow at once.</returns>
    public bool Keep(ButtonType type, Action again, int place = -1)
    {
        if (!MustWait(type, place)) return false;
        kept.RemoveAll(press => press.Type == type && press.Place == place);
        kept.Add((type, place, again));
        return true;
    }

    public void Frame()
    {
        for (int i = 0; i < kept.Count; i++)
        {
            var (type, place, again) = kept[i];
            if (MustWait(type, place)) continue;
            kept.RemoveAt(i--);
            again();
        }
    }

    public void Forget()
    {
        change = 0;
        kept.Clear();
    }

    bool MustWait(ButtonType type, int place)
    {
        if (ClientManager.Instance is not { CurrentGameState: { } state, PlayerState: { } player }
            || player.SelectedHero(state) is not { IsDead: false } hero) return false;
        if (state.Tag < change || player.SwitchPending) return true;
        return type switch
        {
            ButtonType.ATTACK => hands.Orders.IsBusy,
            ButtonType.SKILL => keys.Find(type, place) is { } card
                && (hero.IndexOfSkill(card.ActionID) != place || card.Get<ActiveSkillUIHandler>() is { AwaitsHero: true }),
            _ => false,
        };
    }
}
