namespace Core.UI;

/// <summary>The open boxes of each layer; only the first of each is shown.</summary>
sealed class MessageBoxQueues
{
    readonly Dictionary<CoreUI.Layers, List<MessageBoxOverlayPage>> queuedMessageBoxes = [];

    public MessageBoxConfig Config { get; set; } = new();

    public void Add(MessageBoxOverlayPage box)
    {
        if (!Config.QueueMessageBoxes) return;
        if (!queuedMessageBoxes.TryGetValue(box.Layer, out var queue)) queuedMessageBoxes[box.Layer] = queue = [];
        queue.Add(box);
        if (queue.Count == 1) return;
        box.Object.ActiveSelf = false;
        // A page may have come over the one that the player has to answer first.
        queue[0].Object.MoveToFront();
    }

    public void Clear()
    {
        if (Config.QueueMessageBoxes) queuedMessageBoxes.Clear();
    }

    /// <summary>Shows the next box after one was answered.</summary>
    public void Advance(MessageBoxOverlayPage closed)
    {
        if (!Config.QueueMessageBoxes || !queuedMessageBoxes.TryGetValue(closed.Layer, out var queue) || queue.Count == 0) return;
        if (queue[0] != closed)
            Log.Warning($"QueueMessageBox: Unexpected mismatch of closed page {closed.Name} with page in queue {queue[0].Name}");
        RemoveFirst(queue);
    }

    /// <summary>Takes out a box that went away without an answer, so that others don't wait for it.</summary>
    public void Drop(MessageBoxOverlayPage destroyed)
    {
        if (!queuedMessageBoxes.TryGetValue(destroyed.Layer, out var queue)) return;
        if (queue.Count > 0 && queue[0] == destroyed) RemoveFirst(queue);
        else queue.Remove(destroyed);
    }

    static void RemoveFirst(List<MessageBoxOverlayPage> queue)
    {
        queue.RemoveAt(0);
        if (queue.Count == 0) return;
        queue[0].Object.ActiveSelf = true;
        // The answer to the last one may have opened a page.
        queue[0].Object.MoveToFront();
    }
}
