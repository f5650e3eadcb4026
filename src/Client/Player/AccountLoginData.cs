namespace Core;

/// <summary>Who the player is, and what he chose on this machine.</summary>
public sealed class AccountLoginData : SavedRecord
{
    /// <summary>Names this machine to the server, which finds a guest's account by it.</summary>
    public string DeviceID { get; set; } = "";

    /// <summary>The token of a social network.</summary>
    public string SocialLoginID { get; set; } = "";
    public string DisplayName { get; set; } = "";

    /// <summary>Shows the server who the player is; empty if he must log in first.</summary>
    public string Token { get; set; } = "";
    public ulong UserID { get; set; }

    /// <summary>The level that the player was last told of.</summary>
    public uint CurrentLevel { get; set; }

    /// <summary>Unknown until one was chosen.</summary>
    public SystemLanguage Language { get; set; } = SystemLanguage.Unknown;
    public ScreenOrientation BattleOrientation { get; set; } = ScreenOrientation.AutoRotation;
    public bool HasShownFirstLoginBonus { get; set; }

    /// <summary>The heroes last fought by themselves, and do so in the next battle.</summary>
    public bool EnableAutoPlay { get; set; }

    /// <summary>Forgets the player and most of what he chose, but not the level he was told of nor how he fights.</summary>
    public void SetDefault()
    {
        CopyFrom(new());
        (Language, BattleOrientation) = (SystemLanguage.Unknown, ScreenOrientation.AutoRotation);
    }

    /// <summary>Takes over who the player is; a new record is nobody.</summary>
    public void CopyFrom(AccountLoginData other)
    {
        (DeviceID, SocialLoginID, DisplayName) = (other.DeviceID, other.SocialLoginID, other.DisplayName);
        (Token, UserID, HasShownFirstLoginBonus) = (other.Token, other.UserID, other.HasShownFirstLoginBonus);
    }

    public override Dictionary<string, object?> Serialize() => new()
    {
        ["deviceid"] = DeviceID,
        ["facebooklogin"] = MachineKey.Current.Protect(SocialLoginID),
        ["displayname"] = DisplayName,
        ["token"] = MachineKey.Current.Protect(Token),
        ["userid"] = UserID,
        ["userlevel"] = CurrentLevel,
        ["language"] = (uint)Language,
        ["battleorientation"] = (uint)BattleOrientation,
        ["firstLoginBonus"] = HasShownFirstLoginBonus,
        ["enableAutoPlay"] = EnableAutoPlay,
    };

    protected override void Read(IReadOnlyDictionary<string, object?> stored)
    {
        DeviceID = Get(stored, "deviceid", DeviceID);
        SocialLoginID = MachineKey.Current.Unprotect(Get(stored, "facebooklogin", SocialLoginID));
        DisplayName = Get(stored, "displayname", DisplayName);
        Token = MachineKey.Current.Unprotect(Get(stored, "token", Token));
        UserID = Get(stored, "userid", UserID);
        CurrentLevel = Get(stored, "userlevel", CurrentLevel);
        Language = (SystemLanguage)Get(stored, "language", (uint)Language);
        BattleOrientation = (ScreenOrientation)Get(stored, "battleorientation", (uint)BattleOrientation);
        HasShownFirstLoginBonus = Get(stored, "firstLoginBonus", HasShownFirstLoginBonus);
        EnableAutoPlay = Get(stored, "enableAutoPlay", EnableAutoPlay);
    }
}
