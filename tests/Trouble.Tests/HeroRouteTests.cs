using AppStates;
using endpoint;
using Vorsk.Client;
using Vorsk.Engine.Tests;

namespace Vorsk.Trouble.Tests;

/// <summary>A player makes a team and raises a hero, with the buttons of the pages and the real server.</summary>
[Collection("Window")]
public sealed class HeroRouteTests(OffscreenWindow screen) : IDisposable
{
    const long Anvil = 101, Kite = 201, KiteShards = 300201, AnvilShards = 300101, Honeycake = 800002, Nails = 500011,
        Book = 600001, SwiftStrike = 101212;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void AHeroIsRecruitedChosenAndRaised() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder);
        game.Until(() => game.CanPress("Title/Start"), "the title");
        Core.TutorialManager.Instance!.UserSkipTutorial = true;
        game.Press("Title/Start");
        game.Until(game.IsIn<HomeAppState>, "home");
        game.Ask(new DebugAddItem([(KiteShards, 10), (AnvilShards, 200), (Honeycake, 200)]));
        game.Ask(new DebugAddItem([(Nails, 50), (Book, 50)]));
        game.Ask(new DebugAddGold());
        game.Ask(new DebugAddDiamond());

        game.Press("BottomBar/Team");
        game.Until(() => OwnTeams.Instance.IsSettled, "teams");
        game.Press($"Hero{Kite}");
        game.Press("HeroAcquirePanel/AcquireButton");
        game.Press("HeroAcquirePopUpUI/OkBtn");
        game.Until(() => Heroes.Instance.FindSummary(Kite) is not null, "Kite in the roster");
        game.Press($"Hero{Kite}");
        game.Press("TeamPanel/UseButton");
        game.Press("LeftPanelDrop/Tap");
        game.Until(() => OwnTeams.Instance is { IsSettled: true } teams && teams[OwnTeams.Left].ID == Kite, "Kite in the team");
        game.Press("LeftPanelDrop/Tap");
        game.Press("LeftPanelDrop/SwapBtn");
        game.Press("MiddlePanelDrop/Tap");
        game.Until(() => OwnTeams.Instance is { IsSettled: true } teams
            && teams[OwnTeams.Middle].ID == Kite, "Kite in the middle");
        game.Press("LeftPanelDrop/Tap");
        game.Press("LeftPanelDrop/RemoveBtn");
        game.Until(() => OwnTeams.Instance is { IsSettled: true } teams && teams[OwnTeams.Left].ID == 0, "an empty place");
        game.Press("RadioPanel/Team4");
        game.Answer(0);
        game.Answer(0);
        game.Until(() => OwnTeams.Instance is { IsSettled: true, Count: 4 }, "a fourth team");

        game.Press($"Hero{Anvil}");
        game.Press("TeamPanel/InfoButton");
        game.Press("CharacterEditUI/LevelUpButton");
        game.Press($"Food{Honeycake}/MaxBtn");
        game.Press("CharacterEditExpUpUI/PurchaseButton");
        game.Answer(0);
        game.Until(() => Heroes.Instance.Find(Anvil) is { Level: 10 }, "level 10");
        game.Press("CharacterEditUI/RankUpButton");
        game.Press("CharacterEditUIRankUpUI/PurchaseButton");
        game.Until(() => Heroes.Instance.Find(Anvil) is { Rank: 2 }, "rank 2");

        game.Press("CharacterEditUI/GearTab");
        game.Press("GearPanel/GearUpgradeButton");
        game.Press("GearUpgradePopUp/PurchaseButton");
        game.Until(() => Heroes.Instance.Find(Anvil) is { Weapon.Level: 1 }, "a better weapon");
        game.Press("CharacterEditUI/SkillsTab");
        game.Press("SkillsPanel/SkillMod2");
        game.Press("SkillsPanel/UnlockButton");
        game.Press("UnlockSkillModPopUp/PurchaseButton");
        game.Until(() => Heroes.Instance.Find(Anvil)?.Skill1.ModList is [_, { Level: 1 }, ..], "a way that is learnt");
        game.Press("SkillsPanel/EquipButton");
        game.Answer(0);
        game.Until(() => Heroes.Instance.Find(Anvil) is { Skill1.ModId: SwiftStrike }, "a way that is used");
        var fighter = new HeroPower(Core.App.Tables, ClientMstDataManager.Instance)
            .GenerateHeroData(Heroes.Instance.Find(Anvil)!)!;
        Assert.Contains(fighter.SkillList, static skill => skill.ActionID == SwiftStrike);
    });
}
