using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.info;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>Who the players are.</summary>
static partial class Account
{
    const int LongestName = 16;

    public static ResponseTimeT Time(Turn turn, RequestTimeT asked) => new() { Client = asked.Client, Server = turn.Now };

    public static ResponseRegisterT Register(Turn turn, RequestRegisterT asked)
    {
        if (asked.DeviceId is not { Length: >= 1 and <= 128 }) Turn.Refuse(INVALID_INPUT);
        byte[] device = SHA256.HashData(Encoding.UTF8.GetBytes(asked.DeviceId));
        long player = turn.Database.Number($"SELECT id FROM player WHERE device_hash = {device}")
            ?? NewPlayers.Create(turn, device);
        return new() { UserId = (ulong)player, Token = Tokens.Make(turn, player) };
    }

    /// <summary>No social network is connected.</summary>
    public static void RefuseSocialNetwork<T>(Turn turn, T asked) => Turn.Refuse(WRONG_ACCESS_TOKEN_SOCIAL);

    public static HomeInfoResponseT HomeInfo(Turn turn)
    {
        turn.Database.Run($"UPDATE player SET seen_at = {turn.Now} WHERE id = {turn.Player}");
        turn.Counters.ForgetPast();
        Repeats.ForgetOld(turn);
        ForgetFuture(turn);
        var points = turn.Database.Number($"SELECT sum(waiting) FROM friend WHERE player = {turn.Player}");
        return new()
        {
            FriendRequest = (int)turn.Database.Number($"SELECT count(*) FROM friend_request WHERE asked = {turn.Player}")!,
            SocialPointsAvailable = (int)(points ?? 0),
            ConnectorServer = turn.Socket("connector"),
        };
    }

    /// <summary>After a clock was set back, times that lie ahead count as now: nobody waits for years.</summary>
    static void ForgetFuture(Turn turn)
    {
        turn.Database.Run($"UPDATE player SET energy_at = {turn.Now} WHERE id = {turn.Player} AND energy_at > {turn.Now}");
        turn.Database.Run($"UPDATE counter SET raised_at = {turn.Now} WHERE player = {turn.Player} AND raised_at > {turn.Now}");
        turn.Database.Run($"""
            UPDATE friend SET sent_at = min(sent_at, {turn.Now}), taken_at = min(taken_at, {turn.Now})
            WHERE player = {turn.Player}
            """);
        turn.Database.Run($"""
            UPDATE bonus SET claimed_on = {turn.Calendar.Today}
            WHERE player = {turn.Player} AND claimed_on > {turn.Calendar.Day(-1)}
            """);
    }

    public static ResponseMyInfoT MyInfo(Turn turn, RequestMyInfoT asked)
    {
        var purse = turn.Purse;
        return turn.Database.First(
            $"SELECT name, flow_version, checkpoint, lessons_done, public_id, name_is_free FROM player WHERE id = {turn.Player}",
            row => new ResponseMyInfoT
            {
                Name = row.GetString(0),
                FlowVersion = row.GetInt32(1),
                Checkpoint = row.GetString(2),
                IsFinished = row.GetBoolean(3),
                VorskId = row.GetString(4),
                FreeChangeName = row.GetBoolean(5),
                Exp = purse.Experience,
                Level = purse.Level.Level,
                Gold = purse.Count(ItemIds.Gold),
                Gem = purse.Count(ItemIds.Diamonds),
                SocialPoint = purse.Count(ItemIds.FriendPoints),
                Energy = purse.Energy.Amount,
                EnergyCap = purse.Level.MaxEnergy,
                LastUpdateEnergy = purse.Energy.At,
            })!;
    }

    public static ResponseChangeNameT ChangeName(Turn turn, RequestChangeNameT asked)
    {
        string name = asked.NewName?.Trim() ?? "", key = NameKey(name);
        if (!IsName(name)) Turn.Refuse(INVALID_NAME);
        if (turn.Database.Number($"SELECT id FROM player WHERE name_key = {key} AND id <> {turn.Player}") is not null)
            Turn.Refuse(NOT_AVAILABLE_NAME);
        if (turn.Database.Number($"SELECT name_is_free FROM player WHERE id = {turn.Player}") == 0)
            turn.Purse.Pay(ItemIds.Diamonds, turn.Tables.GetFixedPrice(FixedPrices.NewName)!.Value);
        turn.Database.Run($"UPDATE player SET name = {name}, name_key = {key}, name_is_free = 0 WHERE id = {turn.Player}");
        return new() { Name = name };
    }

    /// <summary>Names that differ only in capitals would be taken for the same player's.</summary>
    public static string NameKey(string name) => name.Normalize().ToLowerInvariant();

    static bool IsName(string name) => name.EnumerateRunes().Count() is >= 1 and <= LongestName
        && name.EnumerateRunes().All(IsVisible) && !ColorTag().IsMatch(name);

    /// <summary>Clients don't draw it, so that a name with one reads like that of another player.</summary>
    [GeneratedRegex("""<(/color|(color="?)?#[0-9a-f]{6}(..)?"?)>""", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex ColorTag();

    static bool IsVisible(Rune letter) => letter.Value == ' ' || Rune.GetUnicodeCategory(letter) is not
        (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
        or UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);

    /// <summary>Finished lessons stay finished; only developers begin them anew.</summary>
    public static ResponseUpdateTutorialT UpdateTutorial(Turn turn, RequestUpdateTutorialT asked)
    {
        string checkpoint = asked.Checkpoint ?? "";
        if (checkpoint.Length > 64) Turn.Refuse(INVALID_INPUT);
        turn.Database.Run($"""
            UPDATE player SET flow_version = {asked.FlowVersion}, checkpoint = {checkpoint},
              lessons_done = {asked.IsFinished} OR (lessons_done AND NOT {turn.Realm.Developer})
            WHERE id = {turn.Player}
            """);
        return new();
    }

    /// <summary>The device begins a new account when it registers again. The old one is kept, without a way into it.</summary>
    public static void Unbind(Turn turn)
    {
        turn.Database.Run($"DELETE FROM token WHERE player = {turn.Player}");
        turn.Database.Run($"UPDATE player SET device_hash = NULL WHERE id = {turn.Player}");
    }
}
