using static Core.TutorialComponents;

namespace Core;

/// <summary>Makes the steps. Most are told by their lesson alone; those of the first battle have classes of their own.</summary>
static class LessonSteps
{
    static readonly Dictionary<TutorialComponents, Func<TutorialFlow, Lesson, TutorialComponent>> OwnClasses = new()
    {
        [MISSION_T0_WAIT_FOR_BATTLE_START] = static (flow, lesson) => new MISSION_T0_WAIT_FOR_BATTLE_START_Code(flow, lesson),
        [MISSION_T0_MOVE_TUTORIAL] = static (flow, lesson) => new MISSION_T0_MOVE_TUTORIAL_Code(flow, lesson),
        [MISSION_T0_DODGE_TUTORIAL] = static (flow, lesson) => new MISSION_T0_DODGE_TUTORIAL_Code(flow, lesson),
        [MISSION_T0_ATTACK_TUTORIAL] = static (flow, lesson) => new MISSION_T0_ATTACK_TUTORIAL_Code(flow, lesson),
        [MISSION_T0_SKILL_TUTORIAL] = static (flow, lesson) => new MISSION_T0_SKILL_TUTORIAL_Code(flow, lesson),
        [MISSION_T0_ULTIMATE_SKILL_TUTORIAL] = static (flow, lesson) => new MISSION_T0_ULTIMATE_SKILL_TUTORIAL_Code(flow, lesson),
        [MISSION_T0_SWITCH_HEROES_TUTORIAL] = static (flow, lesson) => new MISSION_T0_SWITCH_HEROES_TUTORIAL_Code(flow, lesson),
        [MISSION_T0_TURN_AUTO_BATTLE_ON] = static (flow, lesson) => new MISSION_T0_TURN_AUTO_BATTLE_ON_Code(flow, lesson),
        [MISSION_T0_WAIT_FOR_BATTLE_FINISH] = static (flow, lesson) => new MISSION_T0_WAIT_FOR_BATTLE_FINISH_Code(flow, lesson),
    };

    public static TutorialComponent Make(TutorialFlow flow, Lesson lesson) =>
        OwnClasses.TryGetValue(lesson.Step, out var make)
            ? make(flow, lesson) : new ScreenLesson(flow, lesson, lesson.Step.ToString());
}
