namespace Skirmish.Engine;

/// <summary>Clips everything below its node at the node's rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>In world coordinates.</summary>
    internal Rect Area => SceneNode.Rectangle ? SceneNode.Rectangle.Rect.Transform(SceneNode.ToWorld.Flat) : default;
}
