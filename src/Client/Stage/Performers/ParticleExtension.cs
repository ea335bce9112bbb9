namespace Skirmish.Client;

internal static class ParticleExtension
{
    extension(ParticleSystem particles)
    {
        /// <summary>Lets the particles live until they have come this far.</summary>
        public void Reach(float length)
        {
            if (particles.StartSpeed.Evaluate(0, 1) is > 0 and var speed)
                particles.StartLifetime = length / speed;
        }
    }
}
