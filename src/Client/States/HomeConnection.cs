namespace AppStates;

/// <summary>Keeps the connection open over which friends find the player, while he is at home.</summary>
sealed class HomeConnection
{
    bool isOpen, isAsking;
    MessageBoxOverlayPage? box;

    static ConnectorManager Connector => ConnectorManager.Instance;

    public void Open()
    {
        // A game without a server has no friends to find.
        if (!UserData.ConnectServer) return;
        isOpen = true;
        Connector.OnConnectorClosed += OfferRetry;
        if (!Connector.IsReady) Connect();
    }

    /// <summary>The connection stays, but the player isn't asked about it until he is back.</summary>
    public void Close()
    {
        isOpen = isAsking = false;
        App.UI.HidePage(box);
        if (UserData.ConnectServer) Connector.OnConnectorClosed -= OfferRetry;
    }

    void Connect() => Connector.ConnectAndRegister(result =>
    {
        if (result is ConnectorManager.ConnectorResult.ConnectFailed
            or ConnectorManager.ConnectorResult.RegisterFailed) OfferRetry(0, "");
    });

    /// <summary>One box, however often the connection fails meanwhile.</summary>
    void OfferRetry(ushort code, string reason)
    {
        if (!isOpen || isAsking) return;
        isAsking = true;
        box = DefaultCallback.OfferRetry("#MBOX_HEADER_CONNECTOR", LocalizationManager.Text("#MBOX_MSG_RETRY_CONNECTOR"), () =>
        {
            isAsking = false;
            Connect();
        });
    }
}
