namespace Skirmish.Engine;

// Components implement these interfaces to receive pointer events. An event is sent to the nearest node with such a component,
// starting with the node below the pointer and going up.

public interface IPressed
{
    void OnPress(Pointer pointer);

    /// <summary>Called even if the pointer is no longer above the node.</summary>
    void OnRelease(Pointer pointer);
}

public interface IClicked
{
    /// <summary>Called after the release, if the pointer is still above the same object.</summary>
    void OnClick(Pointer pointer);
}

public interface IDragged
{
    void OnDragBegin(Pointer pointer);

    void OnDrag(Pointer pointer);

    void OnDragEnd(Pointer pointer);
}

/// <summary>Unlike other events, this is sent to all nodes that contain the object below the pointer.</summary>
public interface IHovered
{
    void OnEnter(Pointer pointer);

    void OnExit(Pointer pointer);
}

public interface IDropped
{
    /// <summary>Called when a dragged object is released above this one.</summary>
    void OnDrop(Pointer pointer);
}

public interface IScrolled
{
    void OnWheel(Pointer pointer);
}

[AddedFor("Press", "Release")]
public sealed class PressHandlers : Component, IPressed
{
    public Handlers<Pointer> Press { get; } = new();
    public Handlers<Pointer> Release { get; } = new();

    void IPressed.OnPress(Pointer pointer) => Press.Raise(pointer);
    void IPressed.OnRelease(Pointer pointer) => Release.Raise(pointer);
}

[AddedFor("DragBegin", "Drag", "DragEnd")]
public sealed class DragHandlers : Component, IDragged
{
    public Handlers<Pointer> DragBegin { get; } = new();
    public Handlers<Pointer> Drag { get; } = new();
    public Handlers<Pointer> DragEnd { get; } = new();

    void IDragged.OnDragBegin(Pointer pointer) => DragBegin.Raise(pointer);
    void IDragged.OnDrag(Pointer pointer) => Drag.Raise(pointer);
    void IDragged.OnDragEnd(Pointer pointer) => DragEnd.Raise(pointer);
}

[AddedFor("Enter", "Exit")]
public sealed class HoverHandlers : Component, IHovered
{
    public Handlers<Pointer> Enter { get; } = new();
    public Handlers<Pointer> Exit { get; } = new();

    void IHovered.OnEnter(Pointer pointer) => Enter.Raise(pointer);
    void IHovered.OnExit(Pointer pointer) => Exit.Raise(pointer);
}

[AddedFor("Drop")]
public sealed class DropHandlers : Component, IDropped
{
    public Handlers<Pointer> Drop { get; } = new();

    void IDropped.OnDrop(Pointer pointer) => Drop.Raise(pointer);
}

[AddedFor("Wheel")]
public sealed class WheelHandlers : Component, IScrolled
{
    public Handlers<Pointer> Wheel { get; } = new();

    void IScrolled.OnWheel(Pointer pointer) => Wheel.Raise(pointer);
}
