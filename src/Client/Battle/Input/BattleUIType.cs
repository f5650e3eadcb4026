namespace Vorsk.Client;

/// <summary>The HUD's groups of controls. Tutorials show, switch off and watch them one by one.</summary>
[Flags]
public enum BattleUIType
{
    None = 0,
    Joystick = 1,
    DodgeButton = 2,
    DodgeSwipe = 4,
    /// <summary>The attack button, and taps on the field.</summary>
    Attack = 8,
    SkillsNormal = 16,
    SkillsUltimate = 32,
    CharacterSwitches = 64,
    AutoPlay = 128,
    MAX = AutoPlay,
    Dodge = DodgeButton | DodgeSwipe,
    Skills = SkillsNormal | SkillsUltimate,
    All = 255,
    PortraitExemptions = DodgeButton | Attack,
    /// <summary>Stands for no group at all.</summary>
    AllPortrait = -1,
}
