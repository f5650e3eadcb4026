using System.Buffers.Binary;
using System.Security.Cryptography;
using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace Vorsk.Protocol.Tests;

/// <summary>
/// Feeds damaged bytes to everything that reads from outside. VORSK_BROKEN_ROUNDS in the environment sets how many of each;
/// a round that fails is found again by its number.
/// </summary>
public class BrokenBytesTests
{
    static readonly int rounds =
        int.TryParse(Environment.GetEnvironmentVariable("VORSK_BROKEN_ROUNDS"), out var count) ? count : 10_000;

    readonly LogRecorder recorder = new();

    [Theory]
    [InlineData(typeof(BaseMessageResponse))]
    [InlineData(typeof(ResponseJoinParty))]
    [InlineData(typeof(TestMessage))]
    public void ABrokenTableIsRefusedOrReadsToItsEnd(Type table)
    {
        var (message, _) = AnyTable.Full(table);
        var refused = 0;
        for (var round = 0; round < rounds; round++)
            if (AnyTable.Read(table, Damage(message, round), recorder.Log) is null) refused++;

        Assert.Equal(refused, recorder.Warnings.Count);
        Assert.InRange(refused, 1, rounds - 1);
    }

    /// <summary>Bends each word of a message, wherever it is an offset, to the first bytes or to what lies before them.</summary>
    [Theory, MemberData(nameof(MessageTableTests.Tables), MemberType = typeof(MessageTableTests))]
    public void OffsetsToTheVeryBeginningAreRefusedOrRead(Type table)
    {
        var (message, _) = AnyTable.Full(table);
        for (var at = 0; at + sizeof(int) <= message.Length; at += sizeof(int))
        {
            foreach (var place in (int[])[-8, -4, 0, 4])
            {
                var bent = message.ToArray();
                BinaryPrimitives.WriteInt32LittleEndian(bent.AsSpan(at), place - at);
                AnyTable.Read(table, bent, recorder.Log);
            }
        }
    }

    [Fact]
    public void ABrokenFrameIsDroppedWithALogLine()
    {
        var (message, _) = AnyTable.Full(typeof(ResponseJoinParty));
        var frame = SocketFrame.GenerateBaseMessage(HandlerId.PARTY, Command.PARTY_JOIN, message);
        var (passed, errors) = (0, 0);
        var party = new SocketReceiver(SocketKind.Party, recorder.Log, (_, payload) =>
        {
            passed++;
            AnyTable.Read(typeof(ResponseJoinParty), payload, recorder.Log);
        });
        party.OnError += message =>
        {
            errors++;
            AnyTable.Describe(message);
        };

        for (var round = 0; round < rounds; round++) party.Receive(Damage(frame, round));

        Assert.InRange(passed, 1, rounds - 1);
        Assert.InRange(recorder.Warnings.Count - errors, 1, rounds);
    }

    [Fact]
    public void ABrokenEnvelopeIsRefused()
    {
        var keys = EnvelopeKeys.Generate();
        var envelope = keys.PackResponse(RandomNumberGenerator.GetBytes(100));
        for (var round = 0; round < rounds; round++)
        {
            var broken = Damage(envelope, round);
            if (!broken.SequenceEqual(envelope)) Assert.ThrowsAny<CryptographicException>(() => keys.UnpackResponse(broken));
        }
    }

    /// <summary>
    /// Changes a few bytes, half of the time to values that offsets and lengths are made of, and cuts some short.
    /// </summary>
    static byte[] Damage(byte[] bytes, int round)
    {
        var random = new Random(round);
        var damaged = bytes.ToArray();
        for (var changes = random.Next(1, 5); changes > 0; changes--)
            damaged[random.Next(damaged.Length)] = (byte)(random.Next(2) == 0 ? random.Next(256) : random.Next(-8, 9));
        return random.Next(8) == 0 ? damaged[..random.Next(damaged.Length)] : damaged;
    }
}
