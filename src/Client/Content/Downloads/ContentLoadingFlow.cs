using System.Collections;

namespace Vorsk.Client;

/// <summary>Begins to use what was downloaded: battles, bundles, pictures, letters, tables and texts.</summary>
public sealed class ContentLoadingFlow(Component host) : Flow
{
    /// <summary>Tables could not be read. Those at hand stay in use, and the damaged ones are fetched again next time.</summary>
    public bool HasFailed { get; private set; }

    protected override IEnumerator Main()
    {
        string battles = Path.Join(GameUtilities.BundleFolder, GameUtilities.MstDataFolderName);
        if (Directory.Exists(battles)) ClientMstDataManager.Instance.GDDataPath = battles;
        if (App.UserData.NewSummary is { } summary) AssetBundleManager.Instance.Init(summary);
        App.UserData.NewSummary = null;

        string text = LocalizationManager.Text("#LOADING_META_DATA");
        var tables = UIDatamanager.GenerateDecryptList();
        var others = new ParallelFlow(host);
        others.Add(ClientMstDataManager.Instance.InitLoading());
        foreach (var sheet in UITextureManager.Instance.GenerateLoadList()) others.Add(sheet);
        others.Add(FontAssetDataManager.Instance.LoadFontAssetData(LocalizationManager.Instance.GetCurrentLanguageInfo()));
        var loading = new FlowWithThreads(host, text, text);
        loading.AddFlow(others);
        loading.AddThreadTaskInfoList(tables);
        yield return loading;

        App.EventSystem.Broadcast(ConstEvents.Core_NeedSpriteUpdate, host);
        HasFailed = !UIDatamanager.Instance.LoadFromTaskList(tables);
        if (!HasFailed) LocalizationManager.Instance.LoadFromMeta();
    }
}
