using static Core.TutorialComponents;

namespace Core;

/// <summary>What others want to know about the lessons.</summary>
public static class TutorialHelper
{
    static TutorialManager? Manager => TutorialManager.Instance;

    public static bool IsInTutorial() =>
        App.Instance is not null && !App.UserData.Tutorial.IsFinished && Manager?.IsTutorialFlowRunning == true;

    /// <summary>The battle of the first lesson is under way.</summary>
    public static bool IsInTutorialMissionT0() => IsInTutorial()
        && Manager!.IsCurrentStepAfter(nameof(MISSION_T0_WAIT_FOR_BATTLE_START), checkEqualTo: true)
        && Manager.IsCurrentStepBefore(nameof(MISSION_T0_WAIT_FOR_BATTLE_FINISH), checkEqualTo: true);

    /// <summary>In the battles of the lessons ultimates have names of their own.</summary>
    public static bool IsUltimateSkillForTutorial() =>
        IsInTutorial() && !Manager!.IsCurrentStepAfter(nameof(MISSION_T1_WAIT_FOR_BATTLE_FINISH), checkEqualTo: false);

    public static string GetUltimateSkillNameKey(uint actionId) => actionId switch
    {
        10131 => "#skill_name_101041",
        30131 => "#skill_name_301041",
        40131 => "#skill_name_401041",
        _ => "#REALSKILLNAME",
    };
}
