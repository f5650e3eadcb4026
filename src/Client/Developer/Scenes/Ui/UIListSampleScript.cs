using System.ComponentModel.DataAnnotations;

namespace Vorsk.Client;

/// <summary>Fills a list, or rows of a few items each.</summary>
public sealed class UIListSampleScript : Diagnostic
{
    const long FirstItem = 100001;
    const int Kinds = 3;

    public UIListHandler Items { get; set; } = null!;
    public UIListHandler Rows { get; set; } = null!;

    [Range(0, 100)]
    public int DataCount { get; set { field = value; Fill(); } } = 10;
    public bool Is2DList { get; set { field = value; Fill(); } }

    /// <summary>Items in a row.</summary>
    [Range(1, 6)]
    public int SubItemCount { get; set { field = value; Fill(); } } = 4;

    protected override void Started() => Fill();

    void Fill()
    {
        if (!Running) return;
        long[] data = [.. Enumerable.Range(0, DataCount).Select(static i => FirstItem + i % Kinds)];
        Items.UpdateData(Is2DList ? [] : data);
        Rows.UpdateData(Is2DList ? data.Chunk(SubItemCount).ToList() : []);
    }
}

/// <summary>Items side by side.</summary>
public sealed class UIListMultiItemHandler : ListItem<long[]>
{
    protected override void Show(long[] items) => Get<UIListHandler>()!.UpdateData(items);
}
