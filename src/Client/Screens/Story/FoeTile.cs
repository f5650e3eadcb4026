using System.Globalization;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A foe who waits in a mission. Who leads the others wears a crown.</summary>
public sealed class FoeTile : ListItem<EnemyMaster>
{
    [Child("Mask/Image")] readonly Image picture = null!;
    [Child] readonly SceneObject crown = null!;
    [Child] readonly SceneObject rim = null!;

    protected override void Show(EnemyMaster enemy)
    {
        UITextureManager.Instance.SetCreepSprite(picture, enemy.Id.ToString(CultureInfo.InvariantCulture));
        crown.ActiveSelf = rim.ActiveSelf = MissionPreview.IsBoss(enemy);
    }
}
