using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>How the server answers one path.</summary>
/// <param name="Answer">Reads the bytes of the table that came, and gives those of its answer.</param>
sealed record Request(string Path, Func<Turn, byte[], byte[]> Answer)
{
    /// <summary>Writes to the database, or notes what the player has now.</summary>
    public bool Changes { get; init; }

    /// <summary>Is answered without a log-in.</summary>
    public bool Open { get; init; }

    public bool ForDevelopers { get; init; }

    /// <summary>
    /// Has a price, which the player has read in his content. The client also breaks off what he pays for, such as a battle, when
    /// the server has other content.
    /// </summary>
    public bool NeedsSameContent { get; init; }

    public static Request Of<TAsked, TAnswer>(string path, Func<Turn, TAsked, TAnswer> answer)
        where TAsked : class where TAnswer : class =>
        new(path, (turn, payload) => PlainTable.Write(answer(turn, Read<TAsked>(turn, payload))));

    /// <summary>For clients that only want to know that it was done.</summary>
    public static Request Of<TAsked>(string path, Action<Turn, TAsked> answer) where TAsked : class =>
        new(path, (turn, payload) =>
    {
        answer(turn, Read<TAsked>(turn, payload));
        return [];
    });

    /// <summary>For requests that come without a table.</summary>
    public static Request Of<TAnswer>(string path, Func<Turn, TAnswer> answer) where TAnswer : class =>
        new(path, (turn, _) => PlainTable.Write(answer(turn)));

    public static Request Of(string path, Action<Turn> answer) => new(path, (turn, _) =>
    {
        answer(turn);
        return [];
    });

    static T Read<T>(Turn turn, byte[] payload) where T : class
    {
        var table = PlainTable.Read<T>(payload, turn.Realm.Log);
        return table is not null && Sizes<T>.AreFair(table) ? table : throw new Refusal(INVALID_INPUT);
    }
}
