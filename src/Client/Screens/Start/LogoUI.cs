namespace Vorsk.Client;

/// <summary>Stands in the first scene: the emblem stays for a while, then another scene comes.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class LogoUI : Component
{
    /// <summary>Seconds left.</summary>
    public float Timer { get; set; }

    public string SceneName { get; set; } = "LoginScene";

    protected override void Update()
    {
        if ((Timer -= Time.Delta) < 0) Scene.Load(SceneName);
    }
}
