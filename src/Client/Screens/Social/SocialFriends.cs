using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Friends whom the player has in his social network.</summary>
static class SocialFriends
{
    const string Path = "/me/friends";

    /// <summary>Whether the player has ever logged in there.</summary>
    public static bool IsLinked => App.UserData.AccountLogin.SocialLoginID.Length > 0;

    /// <summary>Asks the network, in which the player may have to log in first.</summary>
    /// <param name="found">Gets the friends' ids there, unless the question is closed by then.</param>
    public static void Find(Questions question, Action<IReadOnlyList<long>> found)
    {
        var network = App.SocialNetwork;
        if (network.IsInitialized) GetFriends();
        else network.Initialize(() => network.LogIn(token =>
        {
            if (question.IsClosed) return;
            if (token is null) ShowOk(Text("#MBOX_HEADER_LOGIN"), Text("#MBOX_MSG_FBLOGINERROR"));
            else
            {
                App.UserData.AccountLogin.SocialLoginID = token;
                App.UserData.SaveToLocal();
                GetFriends();
            }
        }));

        void GetFriends() => network.Get(Path, answer => { if (!question.IsClosed) found(Read(answer)); });
    }

    /// <summary>The ids in an answer of the network. One that says nothing useful names nobody.</summary>
    public static IReadOnlyList<long> Read(string json)
    {
        try
        {
            var data = JsonNode.Parse(json)?["data"] as JsonArray ?? [];
            return [.. data.Select(static friend =>
                long.TryParse((string?)friend?["id"], CultureInfo.InvariantCulture, out long id) ? id : 0)
                .Where(static id => id != 0)];
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            Log.Warning($"The social network's list of friends can't be read: {e.Message}");
            return [];
        }
    }
}
