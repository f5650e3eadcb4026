using System.Security.Cryptography;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What everyone begins with.</summary>
static class NewPlayers
{
    public static long Create(Turn turn, byte[] device)
    {
        string name = FreeName(turn);
        long player = turn.Database.Number($"""
            INSERT INTO player (device_hash, public_id, name, name_key, energy, energy_at, places, created_at, seen_at)
            VALUES ({device}, {SpokenCode.Make(10)}, {name}, {Account.NameKey(name)},
              {turn.Tables.Of<PlayerLevelMaster>()[0].MaxEnergy}, {turn.Now}, {turn.Rules.BagPlaces}, {turn.Now}, {turn.Now})
            RETURNING id
            """)!.Value;
        var first = turn.For(player);
        var heroes = turn.Rules.StartingHeroes;
        foreach (long hero in heroes) first.Heroes.Add(hero, rank: 1);
        first.Purse.Give(turn.Rules.StartingItems.Select(Reward.Of));
        foreach (var gift in turn.Rules.StartingGifts) OwnGifts.Send(first, Reward.Of(gift), expires: false);
        for (int index = 0; index < OwnTeams.Given; index++) OwnTeams.Set(first, new(index, heroes[0], heroes[1], heroes[2]));
        return player;
    }

    /// <summary>With four digits, or more when those are taken.</summary>
    static string FreeName(Turn turn)
    {
        for (int digits = 4; ; digits++)
        {
            for (int i = 0; i < 20; i++)
            {
                string name = "Player" + RandomNumberGenerator.GetString("0123456789", digits);
                if (turn.Database.Number($"SELECT id FROM player WHERE name_key = {Account.NameKey(name)}") is null) return name;
            }
        }
    }
}
