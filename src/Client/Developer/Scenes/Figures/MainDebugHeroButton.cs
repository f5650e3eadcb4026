namespace Vorsk.Client;

/// <summary>Brings a hero onto all stands.</summary>
[Needs(typeof(Button))]
public sealed class MainDebugHeroButton : InterfaceComponent
{
    public uint HeroID { get; set; }

    /// <summary>He is there from the beginning.</summary>
    public bool IsFirst { get; set; }

    protected override void Started()
    {
        Get<Button>()!.Clicked += Show;
        if (IsFirst) Show();
    }

    void Show()
    {
        var color = UITextureManager.Instance.GetCharacterColorType((int)(HeroID / 100)).Frame;
        var stands = new List<HeroStand>();
        Scene.GetAll(stands);
        foreach (var stand in stands) stand.Show(BundleNameUtil.GetHeroAssetName(HeroID), color);
    }
}
