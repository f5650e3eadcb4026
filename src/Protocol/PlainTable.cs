using Google.FlatBuffers;

namespace Tamrel.Network;

/// <summary>
/// Message tables as plain classes, to be written with an initialiser and read without a buffer: `ResponseMyInfoT` holds what
/// the view `ResponseMyInfo` shows.
/// </summary>
public static class PlainTable
{
    /// <summary>The bytes of a message whose root is this table.</summary>
    public static byte[] Write<T>(T table) where T : class => Form<T>.Known.Write(table);

    /// <summary>Null, with a warning, for bytes that don't hold such a message.</summary>
    public static T? Read<T>(byte[] bytes, ProtocolLog log) where T : class => Form<T>.Known.Read(bytes, log);

    abstract class Form<T> where T : class
    {
        public static readonly Form<T> Known = Find();

        public abstract byte[] Write(T table);
        public abstract T? Read(byte[] bytes, ProtocolLog log);

        static Form<T> Find()
        {
            var view = typeof(T).Assembly.GetType(typeof(T).FullName![..^1], throwOnError: true)!;
            return (Form<T>)Activator.CreateInstance(typeof(Form<,>).MakeGenericType(typeof(T), view))!;
        }
    }

    sealed class Form<T, TView> : Form<T> where T : class where TView : struct, IFlatbufferObject
    {
        delegate T Unpacking(ref TView view);

        static readonly Func<FlatBufferBuilder, T, Offset<TView>> Pack =
            typeof(TView).GetMethod("Pack",
                [typeof(FlatBufferBuilder), typeof(T)])!.CreateDelegate<Func<FlatBufferBuilder, T, Offset<TView>>>();

        static readonly Unpacking UnPack = typeof(TView).GetMethod("UnPack", [])!.CreateDelegate<Unpacking>();

        public override byte[] Write(T table)
        {
            var builder = new FlatBufferBuilder(256);
            return MessageTable.Finish(builder, Pack(builder, table));
        }

        public override T? Read(byte[] bytes, ProtocolLog log) =>
            MessageTable.TryRead(bytes, log, out TView view) ? UnPack(ref view) : null;
    }
}
