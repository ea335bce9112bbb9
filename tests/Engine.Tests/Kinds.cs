/*
 * Component kinds that hold little more than settings with defaults, for templates and tests to
 * fill in.
 */
namespace Skirmish.Engine.Tests;

// The least of the kinds that templates are made of.

public sealed class Canvas : Component
{
    public int Order { get; set; }
}

public sealed class Grid : Component
{
    public Vector2 Cell { get; set; }
    public float Gap { get; set; }
}

/// <summary>
/// Templates write this kind as a Text element, not as Label.
/// </summary>
[Element("Text")]
public sealed class Label : Component, ILabel
{
    public string Text { get; set; } = "";
    public float Font { get; set; } = 20;
    public TextStyle Style => new(Font);
    /// <summary>
    /// Read from the rectangle at each call, so the node must have one.
    /// </summary>
    public float Width => SceneNode.Rectangle!.Size.X;
}

public sealed class Image : Component
{
    public Color Color { get; set; } = Color.White;
    public Sprite? Sprite { get; set; }
}

public sealed class Button : Component;

[AddedFor("Click")]
public sealed class Clickable : Component
{
    public Handlers<int> Click { get; } = new();
}

[AddedFor("Alpha")]
public sealed class Veil : Component
{
    public float Alpha { get; set; } = 1;
}
