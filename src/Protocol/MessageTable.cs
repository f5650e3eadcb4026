using System.Reflection;
using Google.FlatBuffers;

namespace Tamrel.Network;

/// <summary>The way of every message table out to the wire and back in.</summary>
public static class MessageTable
{
    const int Lead = 8;

    /// <summary>Finishes a message whose root is the given table and returns its bytes.</summary>
    public static byte[] Finish<T>(FlatBufferBuilder builder, Offset<T> root) where T : struct, IFlatbufferObject
    {
        builder.Finish(root.Value);
        return builder.SizedByteArray();
    }

    /// <summary>The same with the length before it, for a stream in which other messages follow.</summary>
    public static byte[] FinishSizePrefixed<T>(FlatBufferBuilder builder, Offset<T> root) where T : struct, IFlatbufferObject
    {
        builder.FinishSizePrefixed(root.Value);
        return builder.SizedByteArray();
    }

    /// <summary>
    /// Reads bytes that came from outside as a message of one table. Bytes that don't hold such a message are refused with a
    /// warning.
    /// </summary>
    public static bool TryRead<T>(byte[] bytes, ProtocolLog log, out T table) where T : struct, IFlatbufferObject
    {
        table = default;
        // The check takes whatever lies at byte 0 for absent, but the table would read it: there it finds an empty text, list or
        // table.
        var buffer = new ByteBuffer([.. new byte[Lead], .. bytes], Lead);
        if (!Holds<T>(buffer))
        {
            log.Warning($"Refused a broken {typeof(T).Name} of {bytes.Length} bytes");
            return false;
        }
        table.__init(Lead + buffer.GetInt(Lead), buffer);
        return true;
    }

    static bool Holds<T>(ByteBuffer buffer)
    {
        try
        {
            return new Verifier(buffer).VerifyBuffer(null, false, Check<T>.Table);
        }
        // The library's answer to offsets that point before the start of the buffer.
        catch (OverflowException)
        {
            return false;
        }
    }

    /// <summary>The generated check of a table, which stands in a class of its own beside it.</summary>
    static class Check<T>
    {
        public static readonly VerifyTableAction Table = Find();

        static VerifyTableAction Find()
        {
            var method = typeof(T).Assembly.GetType($"{typeof(T).FullName}Verify", throwOnError: true)!
                .GetMethod("Verify", BindingFlags.Public | BindingFlags.Static)!;
            return method.CreateDelegate<VerifyTableAction>();
        }
    }
}
