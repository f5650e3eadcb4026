namespace Vorsk.Client;

/// <summary>Parts of a unit that effects hold on to.</summary>
public enum MODEL_HIT_BOX
{
    FEET,
    BODY,
    HEAD,
}
