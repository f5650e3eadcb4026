using static Core.UI.CoreUI.Layers;
using static Core.UI.MessageBox.Buttons;

namespace Core.UI;

/// <param name="pressed">The button that the player chose.</param>
public delegate void MessageBoxCallback(MessageBox.Buttons pressed);

/// <summary>Boxes that tell the player something and wait for the press of a button.</summary>
public static class MessageBox
{
    static readonly Buttons[] AllButtons = Enum.GetValues<Buttons>();

    /// <summary>What a box asks for. Its buttons stand in this order.</summary>
    [Flags]
    public enum Buttons
    {
        None = 1,
        Yes = 2,
        No = 4,
        Ok = 8,
        Retry = 16,
        Continue = 32,
        Update = 64,
        Skip = 128,
        Cancel = 256,
        Restart = 512,
        /// <summary>A cross in the corner.</summary>
        CancelImage = 1024,
    }

    static MessageBoxQueues Queues => SingleInstances.Get<MessageBoxQueues>();

    public static void ApplyConfig(MessageBoxConfig config) => Queues.Config = config;

    public static MessageBoxOverlayPage ShowOk(string title, string message, MessageBoxCallback? callback = null) =>
        ShowMessageBox(Ok, title, message, callback, Overlay);

    public static MessageBoxOverlayPage ShowRetry(string title, string message, MessageBoxCallback? callback = null) =>
        ShowMessageBox(Retry, title, message, callback, Overlay);

    public static MessageBoxOverlayPage ShowOkCancel(string title, string message, MessageBoxCallback? callback = null) =>
        ShowMessageBox(Ok | Cancel, title, message, callback, Overlay);

    public static MessageBoxOverlayPage ShowOkCancelImage(string title, string message, MessageBoxCallback? callback = null) =>
        ShowMessageBox(Ok | CancelImage, title, message, callback, Overlay);

    public static MessageBoxOverlayPage ShowYesNo(string title, string message, MessageBoxCallback? callback = null) =>
        ShowMessageBox(Yes | No, title, message, callback, Overlay);

    public static MessageBoxOverlayPage ShowYesNoCancel(string title, string message, MessageBoxCallback? callback = null) =>
        ShowMessageBox(Yes | No | Cancel, title, message, callback, Overlay);

    public static MessageBoxOverlayPage ShowErrorOk(string title, string message, MessageBoxCallback? callback = null) =>
        ShowMessageBox(Ok, title, message, callback, Error);

    public static MessageBoxOverlayPage ShowErrorRestart(string title, string message, MessageBoxCallback? callback = null) =>
        ShowMessageBox(Restart, title, message, callback, Error);

    public static MessageBoxOverlayPage ShowErrorUpdate(string title, string message, MessageBoxCallback? callback = null) =>
        ShowMessageBox(Update, title, message, callback, Error);

    public static MessageBoxOverlayPage ShowErrorRetryRestart(
        string title, string message, MessageBoxCallback? callback = null) =>
        ShowMessageBox(Retry | Restart, title, message, callback, Error);

    /// <exception cref="ArgumentException">There is no box with so many buttons.</exception>
    public static MessageBoxOverlayPage ShowMessageBox(
        Buttons mask, string title, string message, MessageBoxCallback? callback, CoreUI.Layers layer)
    {
        var service = CoreUI.Instance ?? throw new InvalidOperationException("Message boxes need the page service.");
        Buttons[] buttons = [.. AllButtons.Where(button => mask.HasFlag(button))];
        var page = (MessageBoxOverlayPage)service.ShowPage(PageFor(buttons), layer);
        page.Prepare(title, message, buttons, callback);
        Queues.Add(page);
        return page;
    }

    /// <summary>Forgets which boxes wait. Those that are there stay as they are.</summary>
    public static void ClearQueuedMessageBoxes() => Queues.Clear();

    internal static void CheckForQueueMessageBoxes(MessageBoxOverlayPage closed) => Queues.Advance(closed);

    internal static void Forget(MessageBoxOverlayPage destroyed) => Queues.Drop(destroyed);

    static string PageFor(Buttons[] buttons) => buttons.Length switch
    {
        1 => Queues.Config.OneButtonMessageBox,
        2 when buttons.Contains(CancelImage) => Queues.Config.OneButtonOneCancelMessageBox,
        2 => Queues.Config.TwoButtonMessageBox,
        3 => Queues.Config.ThreeButtonMessageBox,
        _ => throw new ArgumentException($"There is no message box with {buttons.Length} buttons.", nameof(buttons)),
    };
}
