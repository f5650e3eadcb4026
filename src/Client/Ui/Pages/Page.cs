namespace Core.UI;

/// <summary>Something that the page service shows over the screen, from the moment it is made until it is destroyed.</summary>
public abstract class Page : InterfaceComponent
{
    /// <summary>The service that shows the page.</summary>
    public CoreUI Manager { get; private set; } = null!;

    /// <summary>False as soon as it is hidden, even if it still fades away.</summary>
    public bool IsShown { get; private set; }

    public virtual void OnShowPage() { }

    public virtual void OnHidePage() { }

    /// <summary>The player pressed the back key while this was the topmost page.</summary>
    /// <returns>Whether that was meant for the page.</returns>
    public virtual bool OnCancelPage() => false;

    internal void Construct(CoreUI manager)
    {
        (Manager, IsShown) = (manager, true);
        OnShowPage();
    }

    internal void Destruct()
    {
        IsShown = false;
        OnHidePage();
    }

    protected override void Removed() => IsShown = false;
}
