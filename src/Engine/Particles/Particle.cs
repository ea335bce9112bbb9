namespace Skirmish.Engine;

internal struct Particle
{
    public Vector2 Position;
    public Vector2 Velocity;
    public float Age;
    public float Lifetime;
    public float Size;
    public float Angle;
    public float Spin;

    /// <summary>Random value from 0 to 1, for interpolation between two values.</summary>
    public float RandomFactor;
    public Color Color;
}
