/*
 * DebugOverlay makes a button of each member in the order of their values and shows its name with
 * spaces for underscores, so moving or renaming one changes the menu that developers see.
 */
namespace Vorsk.Client;

/// <summary>What the developers' menu offers, in its order. <see cref="DebugActions"/> does it.</summary>
public enum DebugOptions
{
    Cancel,
    Hide_Debug_Button,
    Show_Version_Popup,
    Toggle_Skip_Tutorial_Dialog,
    Reset_Tutorial_From_Start,
    Reset_Tutorial_After_First_Battle,
    Reset_Tutorial_From_Team_Management,
    Reset_Tutorial_From_Shop,
    Reset_Tutorial_Select_First_Story,
    Reset_Account_Login,
    Add_Diamond,
    Add_Gold,
    Add_Player_Level,
    Add_Items,
    Unlock_All_Level_Gate_Features,
    Unlock_Mission,
    Debug_Login_Bonus,
    Debug_Add_MileStone,
    Change_Speed,
    Toggle_Debug_log,
    Guests,
}
