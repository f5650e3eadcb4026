namespace AppStates;

/// <summary>Keeps the connection open over which friends find the player, while he is at home.</summary>
sealed class HomeConnection
{
    bool isClosed, isAsking, wasLost;
    MessageBoxOverlayPage? box;

    static ConnectorManager Connector => ConnectorManager.Instance;

    public void Open()
    {
        // A game without a server has no friends to find.
        if (!UserData.ConnectServer) return;
        Connector.OnConnectorClosed += OfferRetry;
        if (!Connector.IsReady) Connect();
    }

    /// <summary>The connection stays, but nobody hears of its end any more.</summary>
    public void Close()
    {
        isClosed = true;
        App.UI.HidePage(box);
        if (UserData.ConnectServer) Connector.OnConnectorClosed -= OfferRetry;
    }

    void Connect() => Connector.ConnectAndRegister(result =>
    {
        if (result is ConnectorManager.ConnectorResult.ConnectFailed
            or ConnectorManager.ConnectorResult.RegisterFailed) OfferRetry(0, "");
        // A server that has begun anew may have given something back.
        else if (wasLost) Scene.Current.Get<TopBarUI>()?.UpdateInfo();
    });

    /// <summary>One box, however often the connection fails meanwhile.</summary>
    void OfferRetry(ushort code, string reason)
    {
        if (isClosed || isAsking) return;
        isAsking = wasLost = true;
        box = DefaultCallback.OfferRetry("#MBOX_HEADER_CONNECTOR", LocalizationManager.Text("#MBOX_MSG_RETRY_CONNECTOR"), () =>
        {
            isAsking = false;
            if (!isClosed) Connect();
        });
    }
}
