using System.Reflection;

namespace Stage;

// An event goes to the nearest object, from the touched one upwards, that hears its kind.
public abstract partial class Component
{
    private static readonly Dictionary<Type, uint> HeardKinds = [];

    /// <summary>Whether events of a kind end here; by default those whose step below is overridden.</summary>
    protected internal virtual bool Hears(PointerKind kind)
    {
        var type = GetType();
        if (!HeardKinds.TryGetValue(type, out var kinds))
            HeardKinds[type] = kinds = FindHeardKinds(type);
        return (kinds & 1u << (int)kind) != 0;
    }

    /// <summary>Whether a finger may drag the object while another does: so for what follows the one that came last, as a list does.</summary>
    protected internal virtual bool TakesFurtherFingers => false;

    /// <summary>Takes every event that <see cref="Hears"/> lets in; by default in its own step.</summary>
    protected internal virtual void OnPointer(PointerKind kind, Pointer pointer)
    {
        switch (kind)
        {
            case PointerKind.Enter: OnPointerEnter(pointer); break;
            case PointerKind.Exit: OnPointerExit(pointer); break;
            case PointerKind.Down: OnPointerDown(pointer); break;
            case PointerKind.Up: OnPointerUp(pointer); break;
            case PointerKind.Click: OnPointerClick(pointer); break;
            case PointerKind.Drag: OnPointerDrag(pointer); break;
            case PointerKind.Drop: OnPointerDrop(pointer); break;
            case PointerKind.Scroll: OnPointerScroll(pointer); break;
            case PointerKind.PotentialDrag: OnPointerPotentialDrag(pointer); break;
            case PointerKind.BeginDrag: OnPointerBeginDrag(pointer); break;
            case PointerKind.EndDrag: OnPointerEndDrag(pointer); break;
            case PointerKind.Select: OnPointerSelect(pointer); break;
            case PointerKind.Deselect: OnPointerDeselect(pointer); break;
            case PointerKind.Submit: OnPointerSubmit(pointer); break;
            case PointerKind.Cancel: OnPointerCancel(pointer); break;
            case PointerKind.UpdateSelected: OnPointerUpdateSelected(pointer); break;
            case PointerKind.Move: OnPointerMove(pointer); break;
        }
    }

    protected internal virtual void OnPointerEnter(Pointer pointer) { }
    protected internal virtual void OnPointerExit(Pointer pointer) { }
    protected internal virtual void OnPointerDown(Pointer pointer) { }
    protected internal virtual void OnPointerUp(Pointer pointer) { }

    /// <inheritdoc cref="PointerKind.Click"/>
    protected internal virtual void OnPointerClick(Pointer pointer) { }

    protected internal virtual void OnPointerDrag(Pointer pointer) { }

    /// <inheritdoc cref="PointerKind.Drop"/>
    protected internal virtual void OnPointerDrop(Pointer pointer) { }

    /// <inheritdoc cref="PointerKind.Scroll"/>
    protected internal virtual void OnPointerScroll(Pointer pointer) { }

    /// <inheritdoc cref="PointerKind.PotentialDrag"/>
    protected internal virtual void OnPointerPotentialDrag(Pointer pointer) { }

    protected internal virtual void OnPointerBeginDrag(Pointer pointer) { }
    protected internal virtual void OnPointerEndDrag(Pointer pointer) { }

    /// <inheritdoc cref="PointerKind.Select"/>
    protected internal virtual void OnPointerSelect(Pointer pointer) { }

    protected internal virtual void OnPointerDeselect(Pointer pointer) { }

    /// <inheritdoc cref="PointerKind.Submit"/>
    protected internal virtual void OnPointerSubmit(Pointer pointer) { }

    /// <inheritdoc cref="PointerKind.Cancel"/>
    protected internal virtual void OnPointerCancel(Pointer pointer) { }

    /// <inheritdoc cref="PointerKind.UpdateSelected"/>
    protected internal virtual void OnPointerUpdateSelected(Pointer pointer) { }

    /// <inheritdoc cref="PointerKind.Move"/>
    protected internal virtual void OnPointerMove(Pointer pointer) { }

    private static uint FindHeardKinds(Type type)
    {
        var kinds = 0u;
        foreach (var kind in Enum.GetValues<PointerKind>())
            if (type.GetMethod($"OnPointer{kind}", BindingFlags.Instance | BindingFlags.NonPublic, [typeof(Pointer)])!.DeclaringType != typeof(Component))
                kinds |= 1u << (int)kind;
        return kinds;
    }
}
