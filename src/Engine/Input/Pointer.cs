namespace Skirmish.Engine;

/// <summary>
/// The mouse with its left button, or a finger. Places are pixels of the window, from its lower left corner; handlers are told
/// the same object every time.
/// </summary>
public sealed class Pointer(int id)
{
    /// <summary>0 is the mouse.</summary>
    public int Id => id;

    public Vector2 Position { get; internal set; }

    /// <summary>How far it has moved since the last frame, or since the last time a handler was told.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>The camera that shows what was pressed; before, what lies under the pointer.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>The node that it touches now; null where no graphic is.</summary>
    public SceneNode? Over { get; internal set; }

    /// <summary>The node that it touched when it was pressed.</summary>
    public SceneNode? Pressed { get; internal set; }

    /// <summary>The node whose components are told of the drag.</summary>
    public SceneNode? Dragged { get; internal set; }

    public bool IsDown { get; internal set; }

    /// <summary>Still true for the handlers of the click that ends a drag.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>Steps of the wheel, upward positive.</summary>
    public Vector2 Wheel { get; internal set; }

    /// <summary>The node that was clicked last.</summary>
    internal SceneNode? Clicked { get; set; }

    internal double ClickTime { get; set; } = double.NegativeInfinity;

    /// <summary>The nodes that it has entered, each below the next.</summary>
    internal List<SceneNode> Within { get; } = [];

    /// <summary>Where it is on the plane of a rectangle, in the rectangle's own coordinates.</summary>
    public Vector2 PositionOn(Rectangle rectangle) => rectangle.PointAt(Position, Camera);
}
