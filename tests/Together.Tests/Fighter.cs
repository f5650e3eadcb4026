using KelGameLogic;

namespace Vorsk.Together.Tests;

/// <summary>Steers a hero in a battle of several players without any sense, and notes the battle that his client sees.</summary>
sealed class Fighter(Client client, int seed)
{
    /// <summary>Steps after which no late order changes a world any more.</summary>
    const uint Settled = 30;

    readonly Random random = new(seed);

    /// <summary>Digests of the steps, of which the last ones may still change.</summary>
    readonly Dictionary<uint, string> steps = [];

    ClientManager? seen;
    uint walkedAt;

    /// <summary>Lets the hero fight by himself between the player's orders.</summary>
    public bool IsOnAuto { get; init; } = true;

    /// <summary>What happens to the player's line meanwhile.</summary>
    public Standstills? Line { get; init; }

    /// <summary>In the last step, all players' heroes fought by themselves.</summary>
    public bool IsEverybodyOnAuto { get; private set; }

    static ClientManager Battle => ClientManager.Instance!;

    /// <summary>Plays until something happens.</summary>
    /// <param name="dozes">Puts the window away for three seconds again and again.</param>
    public void Play(Func<bool> end, bool dozes = false)
    {
        for (int frame = 1; !end(); frame++)
        {
            bool isWalking = Line is { IsOver: false };
            AutoPlayChoice.IsOn = IsOnAuto && !isWalking;
            if (dozes && frame % 200 == 0) Doze();
            else client.Frame();
            if (ClientManager.Instance is not { GameLogic: { } logic }) continue;
            logic.HashLogging = true;
            if (Battle.ClientTag == 0) continue;
            seen = Battle;
            for (uint tag = Math.Max(Battle.ClientTag, 80) - 79; tag <= Battle.ClientTag; tag++)
                if (logic.DigestOf(tag) is { } digest) steps[tag] = digest.Md5Hex;
            IsEverybodyOnAuto = logic.Players.All(player => logic.Current.Find<PlayerState>(player.Id) is { IsAutoBattle: true });
            if (Battle.CurrentMissionState is not { IsLevelRunning: true } || Battle.ClientTag <= 60) continue;
            if (isWalking) Walk();
            else if (frame % 8 == 0) DoSomething();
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

    void Walk()
    {
        Line!.Update(client.Now);
        if (Battle.ClientTag == walkedAt || Battle.CurrentSelectedHeroState is not { IsDead: false } hero) return;
        walkedAt = Battle.ClientTag;
        Order(hero, hero.MoveActionId);
    }

    void DoSomething()
    {
        if (Battle.CurrentSelectedHeroState is not { IsDead: false } hero) return;
        var model = hero.Entity.Model;
        uint[] actions = [hero.MoveActionId, hero.MoveActionId, model.DodgeActionId, .. model.ActiveSkillIds];
        Order(hero, actions[random.Next(actions.Length)]);
    }

    void Order(HeroState hero, uint action)
    {
        var target = new FVector(FInt.FromRaw(random.Next(-20_000, 20_000)), FInt.FromRaw(random.Next(-30_000, 30_000)));
        uint now = Battle.ClientTag;
        Battle.SendPlayerActionDataToServer(new(Battle.GameLogic!.Data, action, hero.Id, Battle.PlayerId, 0, target,
            Battle.GetExeTag(now), now, isQuickCast: false));
    }
}
