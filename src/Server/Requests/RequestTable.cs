using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.info;

namespace Vorsk.Server;

/// <summary>All requests that the server answers.</summary>
static class RequestTable
{
    static readonly Dictionary<string, Request> ByPath = new Request[]
    {
        Reads<RequestTimeT, ResponseTimeT>("time", Account.Time, open: true),
        Changes<RequestRegisterT, ResponseRegisterT>("register", Account.Register, open: true),
    }.ToDictionary(request => request.Path);

    public static Request? Find(string path) => ByPath.GetValueOrDefault(path);

    static Request<TAsked, TAnswer> Reads<TAsked, TAnswer>(string path, Func<Turn, TAsked, TAnswer> answer, bool open = false)
        where TAsked : class where TAnswer : class => new(path, answer) { Open = open };

    static Request<TAsked, TAnswer> Changes<TAsked, TAnswer>(string path, Func<Turn, TAsked, TAnswer> answer, bool open = false)
        where TAsked : class where TAnswer : class => new(path, answer) { Open = open, Changes = true };
}
