using System.Collections;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

public sealed partial class UITextureManager
{
    int lastPortrait = -1;
    bool isPreparing;

    /// <summary>
    /// Takes the portraits of all heroes while there is time for it: a worker shapes each figure, and then its picture is taken
    /// in a frame of its own. Pages with many heroes open without a stop after that.
    /// </summary>
    public void PreparePortraits()
    {
        if (isPreparing) return;
        isPreparing = true;
        Run(TakePortraits());
    }

    IEnumerator TakePortraits()
    {
        foreach (var hero in App.Tables.Of<HeroMaster>())
        {
            var flow = AssetBundleManager.Instance.CreateLoadingFlow<IconAsset>($"heroicon_{hero.HeroBundleId}");
            if (flow is not null) yield return flow;
            if (flow?.Output?.Sprite is { } sprite && !IsThere(sprite))
            {
                var figure = Scene.Templates.Load<FigureModel>($"figures/{sprite.Name[PortraitFolder.Length..]}");
                yield return Task.Run(figure.PreparePortrait);
                while (!IsTurnOf(sprite)) yield return null;
                Interface.Current.Sprites.Find(sprite.Name);
            }
            flow?.Unload();
        }
    }

    /// <summary>
    /// A portrait that is taken for the first time costs more than a frame, so there is one in a frame at most.
    /// </summary>
    bool IsTurnOf(Sprite sprite)
    {
        if (IsThere(sprite)) return true;
        if (lastPortrait == Scene.Clock.Frame) return false;
        lastPortrait = Scene.Clock.Frame;
        return true;
    }

    /// <summary>It is no portrait, or one that was taken and kept.</summary>
    static bool IsThere(Sprite sprite) => !sprite.Name.StartsWith(PortraitFolder, StringComparison.Ordinal)
        || Interface.Current.Sprites.HasPortrait(sprite.Name[PortraitFolder.Length..]);
}
