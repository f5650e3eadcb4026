using System.Collections;

namespace Core.UI;

public sealed partial class CoreUI
{
    /// <summary>Frames after which nobody waits any longer for pictures.</summary>
    const int MostFrames = 60;

    /// <summary>
    /// Has the pictures of scenes taken that a page will show, while something else is still seen: a step for routines. The page
    /// then stands there whole from its first moment.
    /// </summary>
    public IEnumerator Foresee(string key)
    {
        var unseen = MakeLayer("Foreseen", SafeArea!.Object);
        try
        {
            unseen.Add<CanvasGroup>(static group => (group.Alpha, group.BlocksPointer) = (0, false));
            FindEntry(key).Value!.Create(unseen, made => Common.CopyRectLayout(unseen, made));
            // It finds its places in its first frame.
            yield return null;
            var images = new List<Image>();
            unseen.GetAll(images);
            for (int i = 0; i < MostFrames && images.Count > 0; i++)
            {
                images.RemoveAll(static image => image.Prepare());
                yield return null;
            }
        }
        finally { unseen.Destroy(); }
    }
}
