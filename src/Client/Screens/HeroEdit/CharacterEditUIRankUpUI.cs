using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Raises a hero by a rank, for shards and gold.</summary>
public sealed class CharacterEditUIRankUpUI : HeroStepPopup
{
    HeroMaster master = null!;

    public void Begin(CharacterEditUI host)
    {
        Open(host);
        master = host.Master!;
    }

    protected override void Fill()
    {
        var (level, rank) = (Hero.Level, Hero.Rank);
        long shards = App.Player.Held(master.ShardId ?? 0), price = HeroCosts.NextRankShards(App.Tables, master, rank);
        var stats = HeroValues.Names.Zip(HeroValues.Of(master, level, rank).All, HeroValues.Of(master, level, rank + 1).All)
            .Select(static row => new StatChange(row.First, row.Second, row.Third));
        Show(Text(master.Name), HeroCosts.NextRank(App.Tables, master, rank) ?? Cost.Nothing,
            side => side.ShowHero(master, level, rank, shards),
            side => side.ShowHero(master, level, rank + 1, Math.Max(0, shards - price)), [.. stats]);
    }

    protected override void Purchase()
    {
        Host.Request(new HeroRankUp(master.Id), answer =>
        {
            Heroes.Instance.Improve(master.Id, hero => hero.Rank = answer.Rank);
            Host.Celebrate(new(master, "rankup", answer.Rank - 1, answer.Rank));
        });
        Close();
    }
}
