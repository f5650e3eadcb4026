using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.user;

namespace endpoint;

/// <remarks>Spare: for code.</remarks>
public sealed class GetHeroList() : Message<ResponseGetHeroListT>("get-hero-list");

public sealed class GetCompactHeroList() : Message<ResponseGetCompactHeroListT>("get-compact-hero-list");

/// <param name="userId">0 for the player's own hero.</param>
public sealed class GetHeroDetailMessage(long userId, long heroId)
    : Message<RequestGetHeroDetailT, ResponseGetHeroDetailT>("get-hero-detail", new() { UserId = userId, HeroId = heroId });

public sealed class HeroAcquire(long heroId)
    : Message<RequestHeroAcquireT, ResponseHeroAcquireT>("hero-acquire", new() { Id = heroId });

public sealed class HeroLevel(long heroId, IEnumerable<(long ItemId, long Num)> materials)
    : Message<RequestHeroLevelT, ResponseHeroLevelT>("hero-level", new()
    {
        HeroId = heroId,
        MaterialList = [.. materials.Select(material => new HeroMaterialT { ItemId = material.ItemId, Num = material.Num })],
    });

public sealed class HeroRankUp(long heroId)
    : Message<RequestHeroRankUpT, ResponseHeroRankUpT>("hero-rank-up", new() { HeroId = heroId });

public sealed class EquipSkill(long heroId, long skillId, long modId)
    : Message<RequestEquipSkillT, byte[]>("equip-skill", new() { HeroId = heroId, SkillId = skillId, ModId = modId });

public sealed class UnlockSkill(long skillId, long modId)
    : Message<RequestUnlockSkillT, byte[]>("unlock-skill", new() { SkillId = skillId, ModId = modId });

/// <param name="level">How many levels it rises.</param>
public sealed class UpgradeSkill(long modId, int level)
    : Message<RequestUpgradeSkillT, byte[]>("upgrade-skill", new() { ModId = modId, Level = level });

/// <param name="level">How many levels it rises.</param>
public sealed class UpgradeGear(long gearId, int level)
    : Message<RequestUpgradeGearT, byte[]>("upgrade-gear", new() { GearId = gearId, Level = level });

public sealed class GetUserTeamList() : Message<ResponseGetTeamListT>("get-team-list");

/// <summary>A place without a hero is 0.</summary>
public sealed class UpdateUserTeam(string teamId, long heroId1, long heroId2, long heroId3)
    : Message<RequestUpdateTeamT, byte[]>("update-team",
        new() { TeamId = teamId, HeroId1 = heroId1, HeroId2 = heroId2, HeroId3 = heroId3 });

public sealed class PurchaseUserTeam() : Message<ResponsePurchaseTeamSlotT>("purchase-team-slot");
