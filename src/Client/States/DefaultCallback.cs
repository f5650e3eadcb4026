using static Core.UI.MessageBox;

namespace AppStates;

/// <summary>The one place where a request that failed becomes something that the player reads.</summary>
public static class DefaultCallback
{
    static FailedMessages Failed => SingleInstances.Get<FailedMessages>();

    /// <summary>What new messages do when they are refused or fail, from now on.</summary>
    public static void Install() => (NetworkManager.Instance.OnError, NetworkManager.Instance.OnWWWError) = (HandleError, OnNetworkOrHttpError);

    public static void HandleError(MessageBase message, NETWORKCONSTANTS errorCode) =>
        ShowErrorOk(Text("#MBOX_HEADER_ERROR"), Text("#MBOX_MSG_ERROR", Text(ErrorCodeToLocalizationKey(errorCode))));

    public static string ErrorCodeToLocalizationKey(NETWORKCONSTANTS errorCode) => $"#ERROR_META_{errorCode}";

    /// <summary>Messages that fail while the box is open share it.</summary>
    public static void OnNetworkOrHttpError(MessageBase message, WWWErrorInfo errorInfo)
    {
        if (!errorInfo.IsNetworkOrHttpError || !Failed.Add(message)) return;
        ShowErrorRetryRestart(Text("#MBOX_HEADER_ERROR"), Text("#MBOX_MSG_NETWORKERROR", errorInfo.Error ?? ""), pressed =>
        {
            var failed = Failed.Take();
            if (pressed != Buttons.Retry) return;
            foreach (var one in failed) one.Send();
        });
    }

    static string Text(string key, params object[] arguments) => LocalizationManager.Instance.GetString(key, arguments);

    /// <summary>Those that wait for the player to say whether they are sent again.</summary>
    sealed class FailedMessages
    {
        List<MessageBase> waiting = [];

        /// <returns>Whether it is the first one.</returns>
        public bool Add(MessageBase message)
        {
            waiting.Add(message);
            return waiting.Count == 1;
        }

        public List<MessageBase> Take()
        {
            var taken = waiting;
            waiting = [];
            return taken;
        }
    }
}
