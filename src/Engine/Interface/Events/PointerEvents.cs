using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Brings pointer events to the components of an object.</summary>
public static class PointerEvents
{
    /// <summary>Gives the event to every running component of the object that handles it; false if there is none.</summary>
    public static bool Send(this SceneObject target, PointerEventKind kind, PointerEvent e)
    {
        bool handled = false;
        // Handlers may add or remove components.
        for (int i = 0; i < target.Components.Count; i++)
        {
            var component = target.Components[i];
            if (!component.Running || !component.HandlesPointer(kind)) continue;
            handled = true;
            try { Deliver(component, kind, e); }
            catch (Exception fault)
            {
                Log.Error($"{component.GetType().Name} of {target.Path}, pointer {kind}: {fault.Message}", fault);
            }
        }
        return handled;
    }

    /// <summary>Gives the event to the object or to the nearest one above it that handles it, and returns that one.</summary>
    public static SceneObject? SendUp(this SceneObject target, PointerEventKind kind, PointerEvent e)
    {
        var handler = target.FindHandler(kind);
        handler?.Send(kind, e);
        return handler;
    }

    /// <summary>The object itself or the nearest one above it that handles the event.</summary>
    public static SceneObject? FindHandler(this SceneObject? target, PointerEventKind kind)
    {
        for (var at = target; at is not null; at = at.Parent)
            foreach (var component in at.Components)
                if (component.Running && component.HandlesPointer(kind)) return at;
        return null;
    }

    /// <summary>
    /// The nearest object that handles a movement of this direction; the nearest at all if none wants that one.
    /// </summary>
    public static SceneObject? FindTaker(this SceneObject target, PointerEventKind kind, Vector2 way)
    {
        var nearest = target.FindHandler(kind);
        for (var at = nearest; at is not null; at = at.Parent.FindHandler(kind))
            if (at.Get<IDirected>() is not { } directed || directed.Takes(way)) return at;
        return nearest;
    }

    static bool HandlesPointer(this Component component, PointerEventKind kind) => kind switch
    {
        PointerEventKind.Down => component is IPointerDown,
        PointerEventKind.Up => component is IPointerUp,
        PointerEventKind.Enter => component is IPointerEnter,
        PointerEventKind.Exit => component is IPointerExit,
        PointerEventKind.Click => component is IPointerClick,
        PointerEventKind.PotentialDrag => component is IPotentialDrag,
        PointerEventKind.BeginDrag => component is IBeginDrag,
        PointerEventKind.Drag => component is IDrag,
        PointerEventKind.EndDrag => component is IEndDrag,
        PointerEventKind.Drop => component is IDrop,
        _ => component is IWheel,
    };

    static void Deliver(Component component, PointerEventKind kind, PointerEvent e)
    {
        switch (kind)
        {
            case PointerEventKind.Down: ((IPointerDown)component).OnPointerDown(e); break;
            case PointerEventKind.Up: ((IPointerUp)component).OnPointerUp(e); break;
            case PointerEventKind.Enter: ((IPointerEnter)component).OnPointerEnter(e); break;
            case PointerEventKind.Exit: ((IPointerExit)component).OnPointerExit(e); break;
            case PointerEventKind.Click: ((IPointerClick)component).OnPointerClick(e); break;
            case PointerEventKind.PotentialDrag: ((IPotentialDrag)component).OnInitializePotentialDrag(e); break;
            case PointerEventKind.BeginDrag: ((IBeginDrag)component).OnBeginDrag(e); break;
            case PointerEventKind.Drag: ((IDrag)component).OnDrag(e); break;
            case PointerEventKind.EndDrag: ((IEndDrag)component).OnEndDrag(e); break;
            case PointerEventKind.Drop: ((IDrop)component).OnDrop(e); break;
            case PointerEventKind.Wheel: ((IWheel)component).OnWheel(e); break;
        }
    }
}
