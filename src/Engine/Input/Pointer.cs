namespace Skirmish.Engine;

/// <summary>
/// The mouse with its left button, or a finger. Positions are in pixels from the lower left corner of the window. The object is
/// reused for all events.
/// </summary>
public sealed class Pointer(int id)
{
    /// <summary>0 is the mouse.</summary>
    public int Id => id;

    public Vector2 Position { get; internal set; }

    /// <summary>Movement since the pointer was last processed, usually in the previous frame.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>The camera that shows the pressed node. If nothing is pressed, the camera that shows the node below the pointer.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>The node below the pointer. Null if there is none.</summary>
    public SceneNode? Over { get; internal set; }

    /// <summary>The node that was below the pointer when it was pressed.</summary>
    public SceneNode? Pressed { get; internal set; }

    /// <summary>The node that receives the drag events.</summary>
    public SceneNode? Dragged { get; internal set; }

    public bool IsDown { get; internal set; }

    /// <summary>Still true in the click event at the end of a drag.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>Movement of the mouse wheel. Positive is up.</summary>
    public Vector2 Wheel { get; internal set; }

    /// <summary>The node that was clicked last.</summary>
    internal SceneNode? Clicked { get; set; }

    internal double ClickTime { get; set; } = double.NegativeInfinity;

    /// <summary>All nodes that the pointer has entered, from the innermost to the outermost.</summary>
    internal List<SceneNode> Within { get; } = [];

    /// <summary>The position in the local coordinates of a rectangle.</summary>
    public Vector2 PositionOn(Rectangle rectangle) => rectangle.PointAt(Position, Camera);
}
