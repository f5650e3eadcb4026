using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Shows one of home's screens in the gallery, to a player who has come some way.</summary>
[Needs(typeof(MainScreen))]
public sealed class HomeSample : Component
{
    /// <summary>The keys of the screens by way of which the player came there, and of the screen itself.</summary>
    public string[] Path { get; set; } = [];

    protected override void Created()
    {
        App.UserData.AccountLogin.DisplayName = "Mossback";
        App.Tables.Set<FeatureMaster>([new() { Id = 1, Name = Features.DailyMissions, RequiredLevel = 5 }, new() { Id = 2, Name = Features.Showdown, RequiredLevel = 11 }]);
        App.Tables.Set<PlayerLevelMaster>([new() { Level = 27, NeedExp = 1000, MaxEnergy = 118 }, new() { Level = 28, NeedExp = 1100, MaxEnergy = 120 }]);
        App.Player.UpdateMyInfo(new() { Level = 27, Exp = 1064, Energy = 96, EnergyCap = 118, Gold = 48250, Gem = 1320 });
    }

    protected override void Started() => Get<MainScreen>()!.Open(Path);
}
