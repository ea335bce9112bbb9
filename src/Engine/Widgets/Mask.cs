namespace Skirmish.Engine;

/// <summary>Everything below shows only inside the node's rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>In the world.</summary>
    internal Rect Area => SceneNode.Rectangle ? SceneNode.Rectangle.Rect.Transform(SceneNode.ToWorld.Flat) : default;
}
