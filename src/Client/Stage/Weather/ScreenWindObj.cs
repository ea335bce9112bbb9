namespace Skirmish.Client;

/// <summary>What the wind carries through the picture.</summary>
public sealed class ScreenWindObj : ScreenWeather
{
    public float Density = 1;

    /// <summary>Without any, what flies flies on.</summary>
    public Vector2 Velocity;

    public ParticleSystem WindObj;

    protected override void Fit(Vector2 half)
    {
        var reach = half.Length();
        WindObj.Rate = Velocity == default ? 0 : reach * reach * Density * PerUnit;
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
