namespace Vorsk.Client;

/// <summary>Shows the keys for something that the player can do in a battle, as his keyboard calls them.</summary>
public sealed class KeyCaps : InterfaceComponent
{
    /// <summary>What he does it with when he has no keyboard.</summary>
    public BattleUIType Controls { get; set; }

    /// <summary>A key, with its name as a text in it.</summary>
    public Template Cap { get; set; } = null!;

    /// <summary>He may have chosen another layout since he last saw them.</summary>
    protected override void Activated()
    {
        foreach (var old in Object.Children.ToArray()) old.DestroyNow();
        foreach (string name in BattleKeys.NamesOf(Controls))
            Cap.Create(Object, made => made.GetInChildren<Label>(inactive: true)!.Text = name);
    }
}
