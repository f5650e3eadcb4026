namespace Core.UI;

/// <summary>The cross or arrow of a page: the same as the back key.</summary>
public sealed class PageCross : InterfaceComponent
{
    public void LeavePage() => GetInParents<GamePage>()?.Back();
}
