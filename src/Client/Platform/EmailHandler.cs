using System.Net;

namespace Vorsk.Client;

/// <summary>Opens the player's mail program with a letter that is already begun.</summary>
public sealed class EmailHandler(IReadOnlyList<string> emailList)
{
    string subject = "", body = "";

    public EmailHandler(string recipient) : this([recipient]) { }

    /// <summary>The letter as an address that mail programs open.</summary>
    public string Url
    {
        get
        {
            string recipients = string.Join(',', emailList.Select(static address => Escape(address).Replace("%40", "@")));
            return $"mailto:{recipients}?subject={Escape(subject)}&body={Escape(body)}";
        }
    }

    public void SetSubject(string text) => subject = text;

    public void SetBody(string text) => body = text;

    public void Send()
    {
        if (emailList.Count == 0) Log.Error("no recipient email address.");
        Log.Info($"email url is {Url}");
        Browser.Open(Url);
    }

    /// <summary>Mail programs would show a plus sign where a blank was.</summary>
    static string Escape(string text) => WebUtility.UrlEncode(text).Replace("+", "%20");
}
