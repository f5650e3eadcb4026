namespace Vorsk.Client;

public enum ButtonType
{
    ATTACK,
    DODGE,
    SKILL,
    CANCEL,
    OBJECTIVE,
    SETTING,
    AUTO_PLAY,
    SWITCH_HERO,
    MAIN_HERO,
}
