namespace Skirmish.Client;

/// <summary>Objects that the wind moves across the screen.</summary>
public sealed class ScreenWindObj : ScreenWeather
{
    public float Density = 1;

    /// <summary>If zero, no new objects are created.</summary>
    public Vector2 Velocity;

    public ParticleSystem WindObj;

    protected override void Fit(Vector2 half)
    {
        var reach = half.Length();
        WindObj.Rate = Velocity == default ? 0 : reach * reach * Density * AreaFactor;
        if (Velocity == default)
            return;

        var (speed, way) = (Velocity.Length(), Vector2.Normalize(Velocity));
        var node = WindObj.SceneNode;
        WindObj.StartSpeed = speed;
        WindObj.StartLifetime = 2 * reach / speed;
        WindObj.Radius = reach;
        node.LocalPosition = new(-way * reach, node.LocalPosition.Z);
        node.LocalAngle = float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y));
    }
}
