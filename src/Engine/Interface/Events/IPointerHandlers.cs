using System.Numerics;

namespace Vorsk.Engine;

// An event goes to the object under the pointer, or else to the nearest object above it with a component that handles it.

public interface IPointerDown { void OnPointerDown(PointerEvent e); }

/// <summary>Comes to what took the press, wherever the pointer is by then.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent e); }

/// <summary>Comes to every object above the one under the pointer too.</summary>
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }

public interface IPointerExit { void OnPointerExit(PointerEvent e); }

/// <summary>A press and release on the same object without a drag between.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent e); }

/// <summary>A press where a drag may follow.</summary>
public interface IPotentialDrag { void OnInitializePotentialDrag(PointerEvent e); }

public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }

public interface IDrag { void OnDrag(PointerEvent e); }

public interface IEndDrag { void OnEndDrag(PointerEvent e); }

/// <summary>Something dragged was let go over this object.</summary>
public interface IDrop { void OnDrop(PointerEvent e); }

/// <summary>Leaves drags and turns of the wheel that don't go its way to what lies around it.</summary>
public interface IDirected { bool Takes(Vector2 way); }

public interface IWheel { void OnWheel(PointerEvent e); }
