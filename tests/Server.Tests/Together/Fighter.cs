using KelGameLogic;

namespace Vorsk.Server.Tests;

/// <summary>Steers a hero in a battle of several players without any sense, and notes the battle that his client sees.</summary>
sealed class Fighter(Client client, int seed)
{
    /// <summary>Steps after which no late order changes a world any more.</summary>
    const uint Settled = 30;

    readonly Random random = new(seed);

    /// <summary>Digests of the steps, of which the last ones may still change.</summary>
    readonly Dictionary<uint, string> steps = [];

    ClientManager? seen;

    /// <summary>Lets the hero fight by himself between the player's orders.</summary>
    public bool IsOnAuto { get; init; } = true;

    /// <summary>In the last step, all players' heroes fought by themselves.</summary>
    public bool IsEverybodyOnAuto { get; private set; }

    static ClientManager Battle => ClientManager.Instance!;

    /// <summary>Plays until something happens.</summary>
    /// <param name="dozes">Puts the window away for three seconds again and again.</param>
    public void Play(Func<bool> end, bool dozes = false)
    {
        AutoPlayChoice.IsOn = IsOnAuto;
        for (int frame = 1; !end(); frame++)
        {
            if (dozes && frame % 200 == 0) Doze();
            else client.Frame();
            if (ClientManager.Instance is not { ClientTag: > 0, GameLogic: { } logic }) continue;
            seen = Battle;
            for (uint tag = Math.Max(Battle.ClientTag, 80) - 79; tag <= Battle.ClientTag; tag++)
                if (logic.DigestOf(tag) is { } digest) steps[tag] = digest.Md5Hex;
            IsEverybodyOnAuto = logic.Players.All(player => logic.Current.Find<PlayerState>(player.Id) is { IsAutoBattle: true });
            if (Battle.CurrentMissionState is { IsLevelRunning: true } && Battle.ClientTag > 60) Steer(frame);
        }
    }

    void Doze()
    {
        client.Game.Scene.Suspend(true);
        client.Frame(3);
        client.Game.Scene.Suspend(false);
    }

    /// <summary>The player has seen the battle that the server has fought.</summary>
    public void CompareWithServer()
    {
        Assert.True(steps.Count > 150);
        foreach (var (tag, hash) in seen!.ServerHashes)
            if (tag + Settled < seen.ClientTag) Assert.Equal((tag, hash), (tag, steps.GetValueOrDefault(tag)));
    }

    void Steer(int frame)
    {
        if (frame % 8 == 0 && Battle.CurrentSelectedHeroState is { IsDead: false } hero) Order(hero);
    }

    void Order(HeroState hero)
    {
        var model = hero.Entity.Model;
        uint[] actions = [hero.MoveActionId, hero.MoveActionId, model.DodgeActionId, .. model.ActiveSkillIds];
        var target = new FVector(FInt.FromRaw(random.Next(-20_000, 20_000)), FInt.FromRaw(random.Next(-30_000, 30_000)));
        uint now = Battle.ClientTag, action = actions[random.Next(actions.Length)];
        Battle.SendPlayerActionDataToServer(
            new(Battle.GameLogic!.Data, action, hero.Id, Battle.PlayerId, 0,
                target, Battle.GetExeTag(now), now, isQuickCast: false));
    }
}
