using System.Globalization;
using net.tamrel.vorsk.schema.socket;

namespace Vorsk.Server;

/// <summary>Somebody in a party.</summary>
/// <param name="host">
/// The address under which he reaches the server, as his client says. Others may know it by another one. Whoever names none can't
/// be in a party: its battle could never begin.
/// </param>
sealed class PartyMember(long player, string name, string host, HeroInfoT hero)
{
    public long Player => player;
    public string Id { get; } = player.ToString(CultureInfo.InvariantCulture);
    public string Name => name;
    public Uri Host { get; } = new(host);
    public HeroInfoT Hero { get; set; } = hero;
    public bool IsReady { get; set; }

    public PlayerInfoT ToTable() =>
        new() { PlayerId = Id, PlayerName = name, IsReady = IsReady, HeroId = Hero.HeroId, HeroInfo = Hero };
}
