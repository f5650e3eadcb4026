using endpoint;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>How the server answers one path.</summary>
abstract class Request(string path)
{
    public string Path { get; } = path;

    /// <summary>Writes to the database.</summary>
    public bool Changes { get; init; }

    /// <summary>Is answered without a log-in.</summary>
    public bool Open { get; init; }

    public bool ForDevelopers { get; init; }

    /// <returns>The finished table of the answer.</returns>
    /// <exception cref="Refusal"/>
    public abstract byte[] Answer(Turn turn, byte[] payload);
}

sealed class Request<TAsked, TAnswer>(string path, Func<Turn, TAsked, TAnswer> answer) : Request(path) where TAsked : class where TAnswer : class
{
    public override byte[] Answer(Turn turn, byte[] payload) =>
        PlainTable.Write(answer(turn, PlainTable.Read<TAsked>(payload, turn.Realm.Log) ?? throw new Refusal(NETWORKCONSTANTS.INVALID_INPUT)));
}
