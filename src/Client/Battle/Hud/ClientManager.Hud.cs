namespace Vorsk.Client;

public partial class ClientManager
{
    /// <summary>The battle's interface; null in a scene without one.</summary>
    public BattleHud? Hud => field.Alive() ? field : field = Scene.Get<BattleHud>();

    /// <summary>The layout that is shown now.</summary>
    public BattleUI? BattleUI => Hud?.Current;
}
