namespace KelGameLogic;

public sealed partial class GameLogicFacade
{
    static readonly FInt stepSeconds = FInt.FromRaw(205);

    /// <summary>Keeps walking creeps apart.</summary>
    internal LocalAvoidance Avoidance { get; } = new(stepSeconds, neighbourReach: 2, timeHorizon: stepSeconds);

    internal Pathfinder Pathfinder { get; } = new();

    StandingWalls Walls => field ??= new(Pathfinder);
}
