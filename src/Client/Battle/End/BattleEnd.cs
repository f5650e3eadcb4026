using KelGameLogic;

namespace Vorsk.Client;

/// <summary>What the last scene of a battle tells.</summary>
/// <param name="Stars">1 to 3 for a victory, 0 for a defeat.</param>
/// <param name="Heroes">Those of the player's team with their battle records, the player's own on the field first.</param>
public sealed record BattleEnd(uint MissionId, int Stars, TimeSpan Duration, IReadOnlyList<(uint Id, FigureModel Figure)> Heroes)
{
    public bool IsVictory => Stars > 0;

    /// <summary>The goal that was missed, if the battle was lost although heroes still stood.</summary>
    public string? MissedGoal { get; init; }

    /// <param name="seenStep">The last one that the player has seen. The server's battle may have ended in another one.</param>
    public static BattleEnd Of(GameLogicFacade logic, LogicResult result, uint playerId, uint seenStep, uint lastStep,
        BattleLooks looks)
    {
        var state = logic.FindState(seenStep);
        uint selected = state?.Find<PlayerState>(playerId)?.SelectedHeroId ?? 0;
        uint? team = logic.Players.Find(player => player.Id == playerId)?.TeamId;
        var heroes = logic.Heroes.Where(hero => hero.TeamId == team).OrderBy(hero => hero.Id != selected)
            .Select(hero => (hero.HeroData.HeroID, Figure: FigureOf(hero.Id)!)).Where(static hero => hero.Figure is not null);
        return new(logic.Room.MissionID, Math.Max((int)result, 0),
            TimeSpan.FromMilliseconds(lastStep * GameLogicFacade.StepMilliseconds), [.. heroes]);

        FigureModel? FigureOf(uint hero) => state?.Find<HeroState>(hero) is { } found ? looks.Fighter(found).Figure : null;
    }
}
