namespace Skirmish.Client;

/// <summary>Stretches a beam made of particles: they live as long as they need to the end of it.</summary>
public sealed class WeaponEmitPerformer : Component
{
    /// <summary>How far they go beyond the weapon's reach.</summary>
    public float ExtraLen = 1;
    [Optional] public ParticleSystem[] ModifyLifeTime = [];

    public void SetLength(float l)
    {
        foreach (var particles in ModifyLifeTime)
        {
            if (particles && SpeedOf(particles) is > 0 and var speed)
                particles.StartLifetime = (ExtraLen + l) / speed;
        }
    }

    private static float SpeedOf(ParticleSystem particles) =>
        particles.StartSpeed is var speed && speed.HighCurve == null ? speed.Evaluate(0, 0.5f) : speed.Evaluate(0, 1);
}
