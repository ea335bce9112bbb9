/*
 * Emits particles from the upwind side of a circle around the view, so that they cross it with the
 * wind.
 */
namespace Skirmish.Client;

/// <summary>Objects that the wind moves across the screen.</summary>
public sealed class ScreenWindObj : ScreenWeather
{
    public float Density = 1;

    /// <summary>If zero, no new objects are created.</summary>
    public Vector2 Velocity;

    public ParticleSystem WindObj;

    protected override void Fit(Vector2 halfExtent)
    {
        // The circle through the corners covers the view for any wind direction: (4, 3) gives 5.
        var radius = halfExtent.Length();
        WindObj.Rate = Velocity == default ? 0 : radius * radius * Density * AreaFactor;
        // A zero velocity has no direction, and the lifetime would be divided by zero.
        if (Velocity == default)
            return;

        var (speed, direction) = (Velocity.Length(), Vector2.Normalize(Velocity));
        var node = WindObj.SceneNode;
        WindObj.StartSpeed = speed;
        WindObj.StartLifetime = 2 * radius / speed;
        WindObj.Radius = radius;
        node.LocalPosition = new(-direction * radius, node.LocalPosition.Z);
        node.LocalAngle = float.RadiansToDegrees(MathF.Atan2(-direction.X, direction.Y));
    }
}
