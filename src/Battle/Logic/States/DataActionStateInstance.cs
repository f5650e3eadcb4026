namespace KelGameLogic;

/// <summary>An action's state with its record under its own class.</summary>
public abstract partial class DataActionStateInstance<T> : ActionStateInstance where T : ActionStateData
{
    public new T Data => (T)base.Data;
}
