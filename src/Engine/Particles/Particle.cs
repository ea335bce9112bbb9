namespace Skirmish.Engine;

internal struct Particle
{
    public Vector2 Place;
    public Vector2 Velocity;
    public float Age;
    public float Lifetime;
    public float Size;
    public float Angle;
    public float Spin;

    /// <summary>Where it stands between two values that both count.</summary>
    public float Share;
    public Color Color;
}
