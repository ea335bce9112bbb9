namespace Skirmish.Client;

/// <summary>Rain drops on the screen, and ripples where they land.</summary>
public sealed class ScreenRain : ScreenWeather
{
    public float DropDensity = 1;
    public float RippleDensity = 1;

    /// <summary>The speed without wind.</summary>
    public float DropSpeed = 20;

    /// <summary>The wind's velocity. Horizontal wind moves the drops sideways, vertical wind slows them down.</summary>
    public Vector3 ExtVel;

    public float ZOffset = 0.1f;
    [Optional] public ParticleSystem? RainDrop;
    [Optional] public ParticleSystem? Ripple;

    protected override void Fit(Vector2 halfExtent)
    {
        if (RainDrop)
        {
            var speed = DropSpeed * MathF.Pow(0.5f, Math.Abs(ExtVel.Y) / DropSpeed);
            var lifetime = 2 * halfExtent.Y / speed;
            RainDrop.StartSpeed = -speed;
            RainDrop.StartLifetime = lifetime;
            RainDrop.ExtraVelocity = new(ExtVel.X, 0);
            RainDrop.SceneNode.LocalPosition = new(0, halfExtent.Y, ZOffset);
            halfExtent.X += Math.Abs(ExtVel.X) * lifetime;
            RainDrop.Radius = halfExtent.X;
            RainDrop.Rate = halfExtent.X * halfExtent.Y * DropDensity * AreaFactor;
        }
        if (!Ripple)
            return;
        Ripple.SceneNode.LocalPosition = new(0, 0, ZOffset);
        Ripple.BoxSize = 2 * halfExtent;
        Ripple.Rate = halfExtent.X * halfExtent.Y * RippleDensity * AreaFactor;
    }
}
