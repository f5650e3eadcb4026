using System.ComponentModel.DataAnnotations;

namespace Vorsk.Client;

/// <summary>Holds a figure still at one moment of a move.</summary>
public sealed class AnimationTest : Diagnostic
{
    public HeroStand Stand { get; set; } = null!;

    /// <summary>The move. Another one is tried only while this is empty.</summary>
    public string State { get; set; } = "";

    [Range(0, 1)]
    public float Moment { get; set; }

    /// <summary>Seconds that the whole move takes.</summary>
    public float Length => Animator?.Length(State) ?? 0;

    Animator? Animator => Stand.Model?.ModelNode.Get<Animator>();

    public void TryChangeState(string state)
    {
        if (State.Length == 0) State = state;
    }

    protected override void Update()
    {
        if (Animator is not { } animator) return;
        animator.Speed = 0;
        if (animator.Has(State)) animator.Play(State, time: Moment);
    }
}
