using AppStates;

namespace tamrel;

/// <summary>Hears what happens in the maker's platform, and tells it in the log.</summary>
public sealed class UlvaraTest : Diagnostic
{
    IUlvaraDelegate? usual;

    public void ShowUlvaraDebugMenu() => CoreUI.Show<UlvaraDebugMenu>();

    protected override void Started()
    {
        usual = Ulvara.Instance.GetDelegate();
        Ulvara.Instance.SetGuid("GUID123");
        Ulvara.Instance.SetDelegate(new UlvaraSingleton());
    }

    protected override void Removed() => Ulvara.Instance.SetDelegate(usual);
}
