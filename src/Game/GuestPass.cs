using Core;
using endpoint;
using Tamrel.Network;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>What a host tells his friends, so that they find his server and are let in.</summary>
sealed record GuestPass(string Host, int Port, JoinCode Code)
{
    public const int UsualPort = KelRelaySetting.ServerPort;

    /// <exception cref="FormatException">The message says in one sentence what is wrong.</exception>
    public static GuestPass Parse(string text) =>
        Uri.TryCreate($"vorsk://{text}", UriKind.Absolute, out var address) && address.Host.Length > 0
            && JoinCode.Parse(address.AbsolutePath.Trim('/')) is { } code
            ? new(address.Host, address.Port < 0 ? UsualPort : address.Port, code)
            : throw new FormatException($"'{text}' leads to no server: type HOST/CODE as its host has told you.");

    /// <summary>Keeps all that the game writes from now on apart from what it has for other servers.</summary>
    public void EnterFolder()
    {
        // Servers tell machines apart by a key that lies in the usual folder.
        _ = MachineKey.Current;
        DataFolder.Root = DataFolder.Get($"servers/{Code.PublicName}");
    }

    public ServerLink Connect() => new(new UriBuilder(Uri.UriSchemeHttps, Host, Port).Uri, Code.Keys, Code.Connect());

    public override string ToString() => Port == UsualPort ? $"{Host}/{Code.Text}" : $"{Host}:{Port}/{Code.Text}";
}
