namespace Skirmish.Client;

/// <summary>
/// A light as far away as the sun, shining where its node looks. The first one of the <see cref="LightShadow2DManager"/>
/// casts the shadows.
/// </summary>
public sealed class Light2D : Component
{
    public Color ShadowColor = new(0, 0, 0, 0.5f);

    public Vector3 Direction => Vector3.Transform(Vector3.UnitZ, SceneNode.Rotation);

    /// <summary>Moved since the shadows were cast.</summary>
    public bool Dirty { get => SceneNode.Moved; set => SceneNode.Moved = value; }
}
