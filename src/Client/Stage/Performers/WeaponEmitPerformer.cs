namespace Skirmish.Client;

/// <summary>Adjusts the length of a particle beam through the lifetime of its particles.</summary>
public sealed class WeaponEmitPerformer : Component
{
    /// <summary>Additional length beyond the range of the weapon.</summary>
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
