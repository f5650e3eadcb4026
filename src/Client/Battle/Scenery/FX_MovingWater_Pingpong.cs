using System.Numerics;

namespace Vorsk.Client;

/// <summary>Water or lava that streams on, slackens and gathers again, each for a couple of seconds.</summary>
[Needs(typeof(Floor))]
public sealed class FX_MovingWater_Pingpong : Component
{
    const float Gain = 1.65f, Loss = -0.8f;

    FlowDirection direction = FlowDirection.FLOW_OUT_IN;
    float left;
    Vector2 change;

    /// <summary>By how much the flow grows in a second, in patterns a second.</summary>
    public Vector2 WaterAnimationRate { get; set; }
    public Vector2 FlowMin { get; set; }
    public Vector2 FlowMax { get; set; }

    protected override void Started() => Get<Floor>()!.Flow = FlowMin;

    protected override void Update()
    {
        var floor = Get<Floor>()!;
        left -= Time.Delta;
        if (left <= 0) Turn(floor.Flow);
        floor.Flow += change * Time.Delta;
        if (direction is FlowDirection.FLOW_IN or FlowDirection.FLOW_OUT)
            floor.Flow = Vector2.Clamp(floor.Flow, FlowMin, FlowMax);
    }

    void Turn(Vector2 flow)
    {
        left = 1.5f + Random.Shared.NextSingle();
        (direction, change) = direction switch
        {
            FlowDirection.FLOW_IN => (FlowDirection.FLOW_IN_OUT, flow * Loss / left),
            FlowDirection.FLOW_IN_OUT => (FlowDirection.FLOW_OUT, WaterAnimationRate * Loss),
            FlowDirection.FLOW_OUT => (FlowDirection.FLOW_OUT_IN, flow / left),
            _ => (FlowDirection.FLOW_IN, WaterAnimationRate * Gain),
        };
    }

    enum FlowDirection
    {
        FLOW_IN = -1,
        FLOW_IN_OUT = 0,
        FLOW_OUT = 1,
        FLOW_OUT_IN = 2,
    }
}
