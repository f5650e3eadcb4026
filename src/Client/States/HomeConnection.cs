namespace AppStates;

/// <summary>Keeps the connection open over which friends find the player, while he is at home.</summary>
sealed class HomeConnection
{
    const float PauseSeconds = 1;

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
        // Of the end of a try that began before the last battle only the home of that time would hear.
        if (result == ConnectorManager.ConnectorResult.InProgress) Connector.After(PauseSeconds, ConnectAgain).Unscaled();
        else if (result != ConnectorManager.ConnectorResult.Ok) OfferRetry(0, "");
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
            ConnectAgain();
        });
    }

    void ConnectAgain()
    {
        if (!isClosed) Connect();
    }
}
