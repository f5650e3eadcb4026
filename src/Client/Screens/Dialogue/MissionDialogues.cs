using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// What is said before and after the battle of the chosen mission. Lessons, which no table knows, have it in their looks.
/// </summary>
public static class MissionDialogues
{
    /// <summary>When a mission's dialogue is held.</summary>
    const int BeforeBattle = 1, AfterBattle = 2;

    static BattleRoomInfoDataManager Room => BattleRoomInfoDataManager.Instance;

    /// <returns>Null if nobody has anything to say, or the player doesn't want to hear it.</returns>
    public static DialogueAsset? Before() =>
        Room.SkipsDialogue ? null : Find(Room.Mission, BeforeBattle, static look => look.PreBattleDialogue);

    /// <inheritdoc cref="Before"/>
    public static DialogueAsset? After() => Find(Room.Mission, AfterBattle, static look => look.PostBattleDialogue);

    static DialogueAsset? Find(MissionMaster? chosen, int time, Func<MissionLook, long> ofLesson)
    {
        long id = chosen is null
            ? ofLesson(new MissionLooks(Scene.Current.Templates, ClientMstDataManager.Instance).Find(Room.Data.MissionID))
            : chosen.DialogueType == time && DialogueSwitch.IsOn ? chosen.DialogueGroupId ?? 0 : 0;
        return id == 0 ? null : DialogueAsset.Find(id);
    }
}
