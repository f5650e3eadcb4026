using KelGameLogic;

namespace Vorsk.Client;

/// <summary>What the player asks of the battle apart from the fight itself.</summary>
public static class PlayerOrders
{
    /// <summary>Has another hero come in.</summary>
    /// <returns>Whether the player may change to it now; only then the order was given.</returns>
    public static bool RequestHeroSwitch(this ClientManager client, uint heroId)
    {
        if (client.CurrentGameState is not { } state || client.PlayerState is not { } player
            || !player.MaySwitchTo(heroId, state)) return false;
        client.Give(player.Entity.SwitchHeroAction, heroId);
        return true;
    }

    /// <summary>Lets the heroes fight by themselves, or takes them over again.</summary>
    public static bool RequestAutoPlayToggle(this ClientManager client)
    {
        if (client.PlayerState is not { } player) return false;
        AutoPlayChoice.IsOn = !player.IsAutoBattle;
        client.Give(player.IsAutoBattle ? player.Entity.AutoPlayOffAction : player.Entity.AutoPlayOnAction, 0);
        return true;
    }

    /// <summary>
    /// Gets all fallen heroes up again. Alone, nothing comes before that: the level could end meanwhile, and the player has paid.
    /// </summary>
    public static void RequestContinue(this ClientManager client)
    {
        if (client.PlayerState is not { } player) return;
        uint next = client.ClientTag + 1;
        client.Give(player.Entity.ContinueAction, 0, client.GameLogic!.HasSeveralPlayers ? null : next);
    }

    /// <param name="step">The step that executes the order, if it may not be a later one.</param>
    static void Give(this ClientManager client, ActionData? action, uint target, uint? step = null)
    {
        if (action == null) return;
        uint tag = client.ClientTag, player = client.PlayerId;
        client.SendPlayerActionDataToServer(new(client.GameLogic!.Data, action.ActionId, player, player, target, FVector.Zero,
            step ?? client.GetExeTag(tag), tag, isQuickCast: false));
    }
}
