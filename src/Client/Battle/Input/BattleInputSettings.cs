namespace Vorsk.Client;

/// <summary>How pads and fingers feel. Distances are shares of the screen's diagonal, times are seconds.</summary>
public sealed class BattleInputSettings : Asset
{
    /// <summary>The finger moves a pad's radius divided by this for full speed.</summary>
    public float MovementDPadSensitivity { get; set; } = 1;

    /// <summary>A finger that moves less has tapped.</summary>
    public float MoreThanDistanceForDrag { get; set; } = 0.015f;

    /// <summary>In ten-thousandths of the diagonal: a finger that comes so far in time makes the hero dodge.</summary>
    public float DodgeActivationThresholdDistance { get; set; } = 800;
    public float DodgeActivationTimeLimit { get; set; } = 0.2f;

    /// <summary>How fast the knob follows the finger: the share of the way per second.</summary>
    public float DPadMoveSpeed { get; set; } = 15;
    public float DPadHideDuration { get; set; } = 0.5f;
    public Ease DPadHideTweenType { get; set; } = Ease.InOutCirc;
    public float DPadAppearDuration { get; set; } = 0.2f;
    public Ease DPadAppearTweenType { get; set; } = Ease.InOutCirc;
    public Ease DPadMoveCenterTweenType { get; set; } = Ease.OutElastic;

    /// <summary>A skill button held still for so long tells what the skill does.</summary>
    public float HoldDuration { get; set; } = 0.6f;

    /// <summary>
    /// A skill whose key is held for so long is aimed with the mouse; one let go earlier finds its target by itself.
    /// </summary>
    public float KeyAimDelay { get; set; } = 0.22f;

    /// <summary>Opening of the fan before the hero, in degrees, in which foes are aimed at first.</summary>
    public float FacingAngle { get; set; } = 100;

    /// <summary>Where the camera zooms when the hero begins to walk, as a share of its usual field of view.</summary>
    public float ZoomRatio { get; set; } = 1;
    public float ZoomDuration { get; set; } = 0.35f;
    public Ease ZoomType { get; set; } = Ease.OutCubic;
}
