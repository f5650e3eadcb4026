using net.tamrel.vorsk.schema.dailybonus;
using net.tamrel.vorsk.schema.shop;
using net.tamrel.vorsk.schema.task;

namespace endpoint;

/// <summary>Without a server nothing is sold, and there is nothing to take.</summary>
static class OfflineShop
{
    public static void Answer(OfflineServer server)
    {
        server.On<ShopList>(static _ =>
        {
            MessageBox.ShowErrorOk(LocalizationManager.Text("#MBOX_HEADER_ERROR"), LocalizationManager.Text("#SHOP_OFFLINE"));
            return new ResponseShopListT();
        });
        server.On<GetLoginBonus>(static _ => new ResponseGetLoginBonusT());
        server.On<GetTaskMessage>(static _ => new ResponseGetTasksT
        {
            DailyExpiredAt = (long)(ServerClock.Now.Date.AddDays(1) - TimeUtil.Epoch).TotalMilliseconds,
        });
        server.On<GetAvailableChallengeMessage>(static _ => new ResponseGetAvailableChallengeT());
        server.On<GetCompleteChallengeMessage>(static _ => new ResponseGetCompletedChallengeT());
    }
}
