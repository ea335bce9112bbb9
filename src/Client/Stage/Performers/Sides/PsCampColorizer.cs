/*
 * Tints the listed particle systems in the colour of the current side. Refresh skips entries
 * without a system and passes the others to the entry's own Apply, which sets the start colour
 * first and then, if the entry asks for it, the gradients.
 */
namespace Skirmish.Client;

/// <summary>Applies the colour of a side to particle systems.</summary>
public sealed class PsCampColorizer : CampColorizerImpl
{
    public PsColor[] Pss = [];

    protected override void Refresh()
    {
        foreach (var entry in Pss)
        {
            if (entry.Ps)
                entry.Apply(entry.Ps, _campIdx);
        }
    }

    [TemplatePart]
    public sealed class PsColor : CampTint
    {
        public ParticleSystem? Ps;

        /// <summary>Also replaces the colour gradients of the particles, if the particle system has any.</summary>
        public bool UseGradient;
        public Gradient[] Gradients1 = [];
        public Gradient[] Gradients2 = [];

        public void Apply(ParticleSystem particles, int campIdx)
        {
            particles.StartColor = Of(campIdx, particles.StartColor);
            if (!UseGradient || particles.ColorOverLife == null || Gradients1.Length == 0)
                return;

            var hasSecondGradient = particles.ColorOverLife2 != null;
            // Leaves both gradients as they are if the second has no replacement, so that the pair
            // is not half replaced.
            if (hasSecondGradient && Gradients2.Length == 0)
                return;

            // Sides past the end share the last gradient: with two entries, side 2 gets index
            // Min(1, 2) = 1.
            particles.ColorOverLife = Gradients1[Math.Min(Gradients1.Length - 1, campIdx)];
            if (hasSecondGradient)
                particles.ColorOverLife2 = Gradients2[Math.Min(Gradients2.Length - 1, campIdx)];
        }
    }
}
