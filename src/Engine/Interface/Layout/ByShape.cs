namespace Vorsk.Engine;

/// <summary>
/// Settings that hold while the window lies, written with "lying." before the member's name, and what they replace.
/// </summary>
public sealed class ShapeChanges
{
    /// <summary>What says where a rectangle begins, ends and has its middle on an axis, and how long it is there.</summary>
    static readonly string[] Across = ["left", "right", "x", "width"], Upward = ["top", "bottom", "y", "height"];

    internal List<(Type Holder, Member Member, object? Value)> Upright { get; } = [];
    internal List<(Type Holder, Member Member, object? Value)> Lying { get; } = [];
    internal bool MovesAcross { get; private set; }
    internal bool MovesUpward { get; private set; }

    /// <summary>The last word counts.</summary>
    internal void Add(Type holder, Member member, object? value)
    {
        Forget(holder, member);
        Lying.Add((holder, member, value));
    }

    /// <summary>A later setting for any shape replaces one for lying windows.</summary>
    internal void Forget(Type holder, Member member) => Lying.RemoveAll(l => l.Holder == holder && l.Member == member);

    /// <summary>Notes what an upright window has in place of a lying one's setting.</summary>
    internal void Complete(HolderPlan holder, Member member)
    {
        if (!Lying.Exists(l => l.Holder == holder.Type && l.Member == member)) return;
        bool across = Across.Contains(member.Name), upward = Upward.Contains(member.Name);
        if (holder.Type == typeof(RectTransform) && (across || upward))
        {
            if (across ? MovesAcross : MovesUpward) return;
            string[] names = across ? Across : Upward;
            foreach (var (known, value) in holder.Settings)
                if (names.Contains(known.Name)) Upright.Add((holder.Type, known, value.Make(null!)));
            KeepSize(names);
            if (across) MovesAcross = true;
            else MovesUpward = true;
            return;
        }
        var set = holder.Settings.FindLast(s => s.Member == member).Value;
        Upright.Add((holder.Type, member, set is null ? member.Get(holder.Create()) : set.Make(null!)));
    }

    /// <summary>What only moves in a lying window is as large there as in an upright one.</summary>
    void KeepSize(string[] names)
    {
        bool Has(string name) => Lying.Exists(l => l.Holder == typeof(RectTransform) && l.Member.Name == name);
        if (Has(names[3]) || (Has(names[0]) && Has(names[1]))) return;
        int size = Upright.FindLastIndex(u => u.Holder == typeof(RectTransform) && u.Member.Name == names[3]);
        if (size >= 0) Lying.Add(Upright[size]);
    }
}

/// <summary>Keeps what differs between upright and lying windows as the window's shape wants it, also in the world.</summary>
public sealed class ByShape : Component
{
    bool? lies;

    public ShapeChanges? Changes { get; set; }

    protected override void Created() => Fit();
    protected override void Activated() => Fit();
    protected override void Update() => Fit();

    void Fit()
    {
        bool now = !Interface.Current.IsUpright;
        if (Changes is null || lies == now) return;
        lies = now;
        if (Changes.MovesAcross) ((RectTransform)Transform).Forget(Axis.X);
        if (Changes.MovesUpward) ((RectTransform)Transform).Forget(Axis.Y);
        foreach (var (holder, member, value) in now ? Changes.Lying : Changes.Upright) member.Set(Object.Get(holder)!, value);
    }
}
