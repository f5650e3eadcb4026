using net.tamrel.vorsk.schema.socket;
using static endpoint.NETWORKCONSTANTS;

namespace endpoint;

/// <summary>Why a socket of the server has refused something, and what the player can do about it.</summary>
public static class RefusalTexts
{
    /// <returns>The key of a text.</returns>
    public static string KeyOf(ResponseCode code) => code switch
    {
        ResponseCode.PARTY_STARTED => "#PARTY_STARTED",
        ResponseCode.USER_IN_PARTY => "#PARTY_ELSEWHERE",
        // What requests are refused for has the same codes here.
        _ => AppStates.DefaultCallback.ErrorCodeToLocalizationKey(
            code > ResponseCode.INVALID_DATA ? (NETWORKCONSTANTS)code : RequestCodeOf(code)),
    };

    static NETWORKCONSTANTS RequestCodeOf(ResponseCode code) => code switch
    {
        ResponseCode.NOT_AUTH or ResponseCode.AUTH_FAILED => AUTH_FAILED,
        ResponseCode.AUTH_USER_BANNED => AUTH_USER_BANNED,
        ResponseCode.PARTY_NOT_EXIST => ROOM_NOT_EXISTED,
        ResponseCode.PARTY_FULL => ROOM_FULL,
        ResponseCode.PARTY_NOT_HOST => PLAYER_IS_NOT_ROOM_OWNER,
        ResponseCode.PARTY_NOT_IN_PARTY => PLAYER_IS_NOT_IN_PARTY,
        ResponseCode.PARTY_NOT_READY => PLAYER_IS_NOT_READY,
        _ => ERROR,
    };
}
