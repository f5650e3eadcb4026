namespace Vorsk.Client;

/// <summary>Makes flows as they were designed in a template, such as the opening of a popup.</summary>
/// <remarks>Spare: for templates.</remarks>
public class FlowFactory : Component
{
    public virtual Flow? CreateFlow() => null;
}
