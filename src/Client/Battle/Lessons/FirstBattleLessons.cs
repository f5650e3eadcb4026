using System.Collections;
using static Core.ConstEvents;
using static Vorsk.Client.BattleUIType;

namespace Core;

sealed class MISSION_T0_DODGE_TUTORIAL_Code(TutorialFlow flow, Lesson lesson)
    : BattleLesson(flow, lesson, new(DodgeSwipe, BattleInputManager_Dodge)
    {
        Note = 2,
        Opens = Tutorial_StartDodge,
        Closes = Tutorial_StopDodge,
        Shown = Joystick,
        Usable = Joystick | DodgeSwipe | Attack,
    });

sealed class MISSION_T0_ATTACK_TUTORIAL_Code(TutorialFlow flow, Lesson lesson)
    : BattleLesson(flow, lesson, new(Attack, BattleInputManager_Attack)
    {
        Note = 3,
        Opens = Tutorial_StartAttack,
        Closes = Tutorial_StopAttack,
        ShownBefore = Joystick,
        UsableBefore = Joystick,
        Shown = Joystick,
        Usable = Joystick | Attack,
    });

sealed class MISSION_T0_SKILL_TUTORIAL_Code(TutorialFlow flow, Lesson lesson)
    : BattleLesson(flow, lesson, new(SkillsNormal, BattleInputManager_Skills)
    {
        Note = 4,
        Opens = Tutorial_StartSkill,
        Closes = Tutorial_StopSkill,
        ShownBefore = Joystick | DodgeSwipe,
        Shown = Joystick | DodgeSwipe | SkillsNormal,
        Usable = Joystick | DodgeSwipe | Attack | SkillsNormal,
        CastsAtOnce = true,
    })
{
    protected override bool IsDone(IReadOnlyList<object?> values) => values is [true, _, false];
}

sealed class MISSION_T0_ULTIMATE_SKILL_TUTORIAL_Code(TutorialFlow flow, Lesson lesson)
    : BattleLesson(flow, lesson, new(SkillsUltimate, BattleInputManager_Skills)
    {
        Note = 5,
        Opens = Tutorial_StartUltiSkill,
        Closes = Tutorial_StopUltiSkill,
        Delay = 2,
        ShownBefore = Joystick | DodgeSwipe | SkillsNormal,
        Shown = Joystick | DodgeSwipe | Skills,
        Usable = Joystick | DodgeSwipe | Attack | Skills,
        CastsAtOnce = true,
    });

/// <summary>What could be used stays as the lesson leaves it, since the next one begins at once.</summary>
sealed class MISSION_T0_SWITCH_HEROES_TUTORIAL_Code(TutorialFlow flow, Lesson lesson)
    : BattleLesson(flow, lesson, new(CharacterSwitches, BattleInputManager_CharacterSwitches)
    {
        Note = 6,
        Opens = Tutorial_StartSwap,
        Delay = 2,
        ShownBefore = Joystick | DodgeSwipe | Skills,
        UsableBefore = Joystick | DodgeSwipe | Attack | Skills,
        Shown = Joystick | DodgeSwipe | Skills | CharacterSwitches,
    });

sealed class MISSION_T0_TURN_AUTO_BATTLE_ON_Code(TutorialFlow flow, Lesson lesson)
    : BattleLesson(flow, lesson, new(AutoPlay, BattleInputManager_AutoPlay)
    {
        Note = 7,
        ShownBefore = All & ~(DodgeButton | Attack | AutoPlay),
        Shown = All & ~(DodgeButton | Attack),
        Usable = All & ~DodgeButton,
    })
{
    /// <summary>He also learns how he takes over again, as the next battles are his own.</summary>
    protected override IEnumerator GoOn(TutorialBattlePopupHandler praise)
    {
        praise.AskOnceMore();
        praise.Hand.Taught = AutoPlay;
        yield return base.GoOn(praise);
        while (ClientManager.Instance is { PlayerState.IsAutoBattle: true }) yield return null;
    }
}
