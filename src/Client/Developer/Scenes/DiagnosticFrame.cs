using System.Globalization;

namespace Vorsk.Client;

/// <summary>Lists what the diagnostics of its scene have to say and can do.</summary>
public sealed class DiagnosticFrame : InterfaceComponent
{
    readonly List<(FieldView Value, Label Shown)> live = [];

    [Child("Values/Content")] readonly SceneObject list = null!;

    /// <summary>The name of a part, if there are several.</summary>
    public Template Head { get; set; } = null!;

    /// <summary>Values to type, to switch and to read.</summary>
    public Template Field { get; set; } = null!;
    public Template Slider { get; set; } = null!;
    public Template Switch { get; set; } = null!;
    public Template Reading { get; set; } = null!;

    /// <summary>Something to press, alone or with a field for what it wants to know.</summary>
    public Template Action { get; set; } = null!;
    public Template Question { get; set; } = null!;

    protected override void Created()
    {
        if (CoreUI.Instance is null) Scene.Templates.Create("CoreUI");
    }

    protected override void Started()
    {
        var parts = new List<Diagnostic>();
        Scene.GetAll(parts);
        foreach (var part in parts)
        {
            if (parts.Count > 1) Make(Head, part.GetType().Name);
            // What can only be read comes last, as it may grow.
            var values = FieldView.Of(part, typeof(Diagnostic)).ToLookup(static value => value.CanChange);
            foreach (var value in values[true]) Add(value);
            foreach (var operation in OperationView.Of(part, typeof(Diagnostic))) Add(operation);
            foreach (var value in values[false]) Add(value);
            part.TellOpened();
        }
    }

    /// <summary>What the scene has opened goes with it.</summary>
    protected override void Removed() => CoreUI.Instance?.HideAllPagesExceptLayer(CoreUI.Layers.Debug);

    protected override void Update()
    {
        foreach (var (value, shown) in live) shown.Text = value.Text;
    }

    void Add(FieldView value)
    {
        if (!value.CanChange) live.Add((value, Make(Reading, value.Name).Find("Value")!.Get<Label>()!));
        else if (value.IsSwitch)
        {
            var toggle = Make(Switch, value.Name).GetInChildren<Toggle>()!;
            toggle.SetSilently(value.Text == "yes");
            toggle.Changed += on => value.Text = on ? "yes" : "no";
        }
        else if (value.Range is { } range)
        {
            var row = Make(Slider, value.Name);
            live.Add((value, row.Find("Slide/Value")!.Get<Label>()!));
            var slider = row.GetInChildren<Slider>()!;
            (slider.Min, slider.Max) = range;
            slider.Value = float.Parse(value.Text, CultureInfo.InvariantCulture);
            slider.Changed += to => value.Text = to.ToString(CultureInfo.InvariantCulture);
        }
        else
        {
            var field = Make(Field, value.Name).GetInChildren<TextField>()!;
            field.Text = value.Text;
            field.Finished += text =>
            {
                Try(() => value.Text = text);
                field.Text = value.Text;
            };
        }
    }

    void Add(OperationView operation)
    {
        var row = Make(operation.Asks ? Question : Action, operation.Name);
        var field = row.GetInChildren<TextField>();
        row.GetInChildren<Button>()!.Clicked += () => Try(() => operation.Call(field?.Text ?? ""));
    }

    SceneObject Make(Template template, string name)
    {
        var row = template.Create(list);
        row.Name = name;
        row.GetInChildren<Label>()!.Text = name;
        return row;
    }

    /// <summary>Whatever goes wrong is told in the log, which stands below.</summary>
    static void Try(Action change)
    {
        try { change(); }
        catch (Exception e) { Log.Warning(e.Message); }
    }
}
