namespace Vorsk.Client;

/// <summary>Has a figure strike with the keys 1 and 2, run and rest.</summary>
public sealed class AnimControl : Diagnostic
{
    public HeroStand Stand { get; set; } = null!;

    public void Atk01() => Play("attack");
    public void Atk02() => Play("attack2");
    public void RunAnim() => Play("run");
    public void RunIdle() => Play("idle");

    protected override void Update()
    {
        var input = Interface.Current.Input;
        if (input.KeyDown(Key.Digit1)) Atk01();
        if (input.KeyDown(Key.Digit2)) Atk02();
    }

    void Play(string move) => Stand.Model?.ModelNode.Get<Animator>()!.Play(move, time: 0);
}
