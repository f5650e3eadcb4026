namespace Core;

public static class ApplicationUtility
{
    /// <summary>Opens a web address, which may lack its scheme.</summary>
    /// <param name="defaultprotocol">The scheme that it gets then, as in "http".</param>
    /// <returns>Whether it was good enough to be opened.</returns>
    public static bool OpenURL_Checked(string? url, string defaultprotocol)
    {
        if (Complete(url, defaultprotocol) is not { } address) return false;
        Browser.Open(address);
        return true;
    }

    internal static string? Complete(string? url, string defaultprotocol)
    {
        if (string.IsNullOrEmpty(url)) return null;
        int colon = url.IndexOf(':');
        if (colon >= 0 && url.Length - colon < 4) return null;
        // A colon without slashes stands before a port.
        if (colon < 0 || url.AsSpan(colon, 3) is not "://") return $"{defaultprotocol}://{url}";
        return colon > 0 ? url : defaultprotocol + url;
    }
}
