using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client;

/// <summary>Whom the gallery shows as the player, unless a page needs another.</summary>
static class SamplePlayer
{
    public static ResponseMyInfoT Create() => new()
    {
        Name = "Mossback",
        VorskId = "MB40716",
        Level = 27,
        Energy = 96,
        EnergyCap = 118,
        Gold = 48_250,
        Gem = 1_320,
        SocialPoint = 1_240,
        IsFinished = true,
    };
}
