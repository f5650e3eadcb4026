using KelGameLogic;

namespace Vorsk.Server.Tests;

/// <summary>Steers a hero in a battle of several players without any sense, and notes the battle that his client sees.</summary>
sealed class Fighter(Client client, int seed)
{
    readonly Random random = new(seed);

    /// <summary>Digests of the steps, of which the last ones may still change.</summary>
    public Dictionary<uint, string> Steps { get; } = [];

    static ClientManager Battle => ClientManager.Instance!;

    /// <summary>Plays until something happens.</summary>
    /// <param name="dozes">Stands still for three seconds again and again.</param>
    public void Play(Func<bool> end, bool dozes = false)
    {
        AutoPlayChoice.IsOn = true;
        for (int frame = 1; !end(); frame++)
        {
            client.Frame(dozes && frame % 200 == 0 ? 3 : 1 / 30f);
            if (ClientManager.Instance is not { ClientTag: > 0, GameLogic: { } logic }) continue;
            for (uint tag = Math.Max(Battle.ClientTag, 80) - 79; tag <= Battle.ClientTag; tag++)
                if (logic.DigestOf(tag) is { } digest) Steps[tag] = digest.Md5Hex;
            if (Battle.CurrentMissionState is { IsLevelRunning: true } && Battle.ClientTag > 60) Steer(frame);
        }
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
            new(Battle.GameLogic!.Data, action, hero.Id, Battle.PlayerId, 0, target, Battle.GetExeTag(now), now, isQuickCast: false));
    }
}
