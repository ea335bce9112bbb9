namespace Skirmish.Client;

internal static class ParticleExtension
{
    extension(ParticleSystem particles)
    {
        /// <summary>Sets the lifetime so that the particles travel this distance.</summary>
        public void SetRange(float length)
        {
            if (particles.StartSpeed.Evaluate(0, 1) is > 0 and var speed)
                particles.StartLifetime = length / speed;
        }
    }
}
