namespace Vorsk.Client;

/// <summary>How texts of one language are drawn.</summary>
public sealed class FontAssetData : Asset
{
    public FontAsset FontAsset { get; set; } = new();

    /// <summary>What looks with a glow start from.</summary>
    public FontMaterial SDFMaterial { get; set; } = new();
    public FontAssetMaterialData[] MaterialDataArray { get; set; } = [];
}

[Authored]
public sealed class FontAsset
{
    public string Name { get; set; } = "";

    /// <summary>Characters that several languages share are drawn as this one writes them.</summary>
    public string Language { get; set; } = "en";

    /// <summary>The looks of texts that ask for no others.</summary>
    public FontMaterial Material { get; set; } = new();
}
