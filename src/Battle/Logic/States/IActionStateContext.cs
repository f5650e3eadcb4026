namespace KelGameLogic;

/// <summary>A running state that knows the action behind it.</summary>
public interface IActionStateContext
{
    ref ActionContext Context { get; }
}
