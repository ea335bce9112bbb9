namespace Skirmish.Client;

/// <summary>
/// A directional light that points along the Z axis of its node. The first one in the <see cref="LightShadow2DManager"/> casts the
/// shadows.
/// </summary>
public sealed class Light2D : Component
{
    public Color ShadowColor = new(0, 0, 0, 0.5f);

    public Vector3 Direction => Vector3.Transform(Vector3.UnitZ, SceneNode.Rotation);

    /// <summary>True if the light has moved since the last update of the shadows.</summary>
    public bool Dirty { get => SceneNode.Moved; set => SceneNode.Moved = value; }
}
