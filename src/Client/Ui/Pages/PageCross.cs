namespace Core.UI;

/// <summary>The cross or arrow of a page: the same as the back key.</summary>
public sealed class PageCross : InterfaceComponent
{
    public void LeavePage()
    {
        this.Play(UISoundType.Common_Cancel);
        GetInParents<GamePage>()?.Back();
    }
}
