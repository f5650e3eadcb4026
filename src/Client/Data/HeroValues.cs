using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A hero's own values at a level and rank, without gear, as every page shows them.</summary>
public readonly record struct HeroValues(int Hp, int PhysicalAttack, int PhysicalDefence, int DigitalAttack, int DigitalDefence)
{
    /// <summary>The keys of their names, in the order of <see cref="All"/>.</summary>
    public static readonly IReadOnlyList<string> Names = ["#HP", "#PHYSICALATK", "#PHYSICALDEF", "#DIGITALATK", "#DIGITALDEF"];

    public IReadOnlyList<int> All => [Hp, PhysicalAttack, PhysicalDefence, DigitalAttack, DigitalDefence];

    /// <summary>All 0 for a hero without a battle record.</summary>
    public static HeroValues Of(HeroMaster hero, long level, long rank)
    {
        if (RecordOf(hero) is not { } record) return default;
        var at = new GrowthIndices((int)level - 1, (int)rank - 1);
        return new((int)record.GetMaxHp(at), record.GetPhysicalAttack(at).ToInt(), record.GetPhysicalDefense(at).ToInt(),
            record.GetMagicAttack(at).ToInt(), record.GetMagicDefense(at).ToInt());
    }

    public static HeroMstData? RecordOf(HeroMaster hero) =>
        ClientMstDataManager.Instance.GetData<HeroMstData>((uint)(hero.HeroBundleId ?? 0));
}
