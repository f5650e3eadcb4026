using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Shows a part of the battle and never changes it. Components of the battle scene that implement this are called in the order in
/// which they stand in the scene's file.
/// </summary>
public interface IBattleView
{
    /// <summary>The first step was computed and will be shown next.</summary>
    void Begin(GameLogicFacade logic) { }

    /// <summary>A part of a level has begun. Comes before the step and frame that first show it.</summary>
    void OnPhase(LevelPhase phase, GameState state) { }

    /// <summary>
    /// A step was computed. They come in order, also while many are made up for in one frame; the last ones come again when an order
    /// that was late takes the battle's end back.
    /// </summary>
    void OnStep(GameState state) { }

    /// <summary>Every frame while the battle runs.</summary>
    /// <param name="fraction">How far the frame lies between the start (0) and the end (1) of the step.</param>
    void OnFrame(GameState state, float fraction) { }

    /// <summary>The battle stands still, or goes on.</summary>
    void OnPause(bool paused) { }

    /// <summary>The battle is decided. Its last picture stays for a moment.</summary>
    void End() { }

    /// <summary>The field gives way to the scene after the battle: what lies over the picture is to vanish.</summary>
    void Leave() { }
}
