namespace Vorsk.Client;

/// <summary>
/// Moves the parts "Sweep" and "Seconds" of a skill's card: what covers a resting skill, and the time left, with a pop at each of
/// the last seconds.
/// </summary>
[Needs(typeof(OffLook))]
public sealed class RestDisplay : InterfaceComponent
{
    /// <summary>A pop takes so many seconds, grows for a third of them, and comes so far.</summary>
    const float PopSeconds = 0.3f, Growing = 1 / 3f, MaxScaleSize = 1.3f;

    /// <summary>The sweep goes round in so many steps: each one is drawn anew.</summary>
    const float SweepSteps = 90;

    Image sweep = null!;
    Label seconds = null!;
    int shownTenths = -1;

    public Color AlmostFinishColor { get; set; } = Color.Parse("#7CF08F");
    public Color NormalColor { get; set; } = Color.White;

    /// <summary>From so many whole seconds on the number is almost at its end.</summary>
    public int AlmostFinishSecond { get; set; } = 4;

    /// <summary>Seen where a skill has just become ready.</summary>
    [Child(Optional = true)] public Animator? Ring { get; set; }

    protected override void Created() =>
        (sweep, seconds) = (Object.Find("Sweep")!.Get<Image>()!, Object.Find("Seconds")!.Get<Label>()!);

    /// <summary>A skill that can't be used for no set time turns grey in place of its rest, if that lasts.</summary>
    public void TurnOff(bool off, uint step)
    {
        var look = Get<OffLook>()!;
        look.Show(off, step);
        sweep.Enabled = seconds.Enabled = !look.IsGrey;
    }

    /// <param name="share">How much of the skill is covered.</param>
    public void Cover(float share)
    {
        sweep.Object.ActiveSelf = share > 0;
        sweep.FillAmount = MathF.Ceiling(share * SweepSteps) / SweepSteps;
    }

    /// <param name="left">None for a skill that is ready.</param>
    public void ShowSeconds(float? left)
    {
        int tenths = left is not { } time ? -1 : time >= 1 ? (int)time * 10 : (int)MathF.Round(time * 10);
        if (tenths == shownTenths) return;
        bool isNewSecond = tenths >= 0 && (shownTenths < 0 || tenths / 10 != shownTenths / 10);
        shownTenths = tenths;
        seconds.Text = tenths < 0 ? "" : (tenths / 10f).ToString(tenths >= 10 ? "0" : "0.0", Interface.NumberForm);
        bool isAlmostFinished = tenths / 10 <= AlmostFinishSecond;
        seconds.Color = isAlmostFinished ? AlmostFinishColor : NormalColor;
        if (isNewSecond && isAlmostFinished) Pop(seconds.Object);
    }

    /// <summary>The skill is ready again.</summary>
    public void Celebrate()
    {
        Pop(Object);
        Ring?.Play("RingAnimation");
    }

    protected override void Deactivated()
    {
        Transform.LocalScale = System.Numerics.Vector3.One;
        base.Deactivated();
    }

    static void Pop(SceneObject what)
    {
        what.StopTweens();
        what.Tween(0, 1, PopSeconds, t =>
            what.Transform.LocalScale = new(float.Lerp(1, MaxScaleSize, t < Growing ? t / Growing : (1 - t) / (1 - Growing))));
    }
}
