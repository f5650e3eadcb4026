namespace Vorsk.Client;

/// <summary>
/// The sounds of the interface, for code. Pages name the files themselves, as in `gained="UI/AudioClips/SFX_OneGemFlyToUI"`, so
/// that some of these names are spare.
/// </summary>
public static class UIAudioCollection
{
    const string Folder = "UI/AudioClips/";

    public const string JOIN_PARTY = Folder + "SFX_JoinParty";
    public const string PARTY_INVITE_SEND = Folder + "SFX_PartyInviteReceive";
    public const string PARTY_INVITE_RECEIVE = Folder + "SFX_PartyInviteRecieve";
    public const string TEAM_DISBAND = Folder + "SFX_PartyDisbanded";
    public const string SPELL_SELECTED = Folder + "SFX_SpellSelect";
    public const string CHEST_SELECTED = Folder + "SFX_OrbChestSelectConfirm";
    public const string ORB_FLY_TO_CHEST = Folder + "SFX_OrbFlyToChest";
    public const string ORB_BAR_DECREASE = Folder + "SFX_ShardBarDecreaseWhenUpgrade";
    public const string COIN_FLY_TO_UI = Folder + "SFX_OneCoinFlyToUI";
    public const string GEM_FLY_TO_UI = Folder + "SFX_OneGemFlyToUI";
    public const string CHEST_FLY_TO_SCREEN = Folder + "SFX_ChestFlyToMiddleOfScreen";
    public const string CHEST_OPEN = Folder + "SFX_ShardBoxOpen";
    public const string SHARD_TAP = Folder + "SFX_ShardTap";
    public const string SHARD_TAP_NEW_ITEM = Folder + "SFX_ShardTap_NewItem";
    public const string SHARD_TAP_UPGRADE_READY = Folder + "SFX_ShardTap_UpgradeReady";
    public const string ORB_APPEAR = Folder + "SFX_Orb";
    public const string RANK_RISING = Folder + "SFX_RankBarRising";
    public const string RANK_DROPPING = Folder + "SFX_RankBarDropping";
    public const string RANK_UP = Folder + "SFX_RankUp";
    public const string SHARD_BAR_DECREASE = Folder + "SFX_ShardBarDecreaseWhenUpgrade";
    public const string STAR_LEVEL_INCREASE = Folder + "SFX_StarLevelIncrease";
    public const string NUMBER_JUMP = Folder + "SFX_NumberJump";
    public const string PAY_WITH_COIN = Folder + "SFX_PayWithCoins";
    public const string PAY_WITH_GEM = Folder + "SFX_PayWithGems";
    public const string FRIEND_REQUEST_SEND = Folder + "SFX_FriendRequestSent";
    public const string GLOBAL_BUTTON = Folder + "SFX_Global_Button";
    public const string BRAWL_BUTTON = Folder + "SFX_BrawlButton";
    public const string CHAMPION_LEVEL_UP = Folder + "SFX_ChampionLevelUp";
    public const string VS_OPEN = Folder + "SFX_VersusOpen";
    public const string VS_CLOSE = Folder + "SFX_VersusSlam";
    public const string SPELL_LEVEL_UP = Folder + "SFX_SpellLevelUp";
    public const string EMOTE_ARROW = Folder + "SFX_EmoteArrow";
    public const string EMOTE_POPUP = Folder + "SFX_BubblePopUp";
    public const string MATCH_FIND = Folder + "SFX_MatchFound";
}
