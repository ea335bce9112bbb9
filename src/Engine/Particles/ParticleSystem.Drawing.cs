/*
 * Turns the particles that the motion code maintains into draw calls. Draw composes scale,
 * rotation and position for the first _count entries, and takes color and size from how much of
 * its lifetime a particle has used. Prepare draws the sprite at the node instead, in shrinking
 * sizes within the range that Sizes finds.
 */
namespace Skirmish.Engine;

public sealed partial class ParticleSystem
{
    // Prepare renders the sprite in several sizes, which differ by this factor.
    private const float SizeStep = 1.4f;
    // Number of samples of the size curve.
    private const int LifeSteps = 8;

    // Sizes below this fraction of the maximum are not prepared, because they are fast to render.
    private const float MinPreparedSize = 0.1f;

    internal override void Draw(in View view)
    {
        // Particles in world mode were already transformed when they were emitted, so applying the
        // node's transform here would move them twice.
        var (material, transform) = (ResolvedMaterial, InWorld ? Matrix3x2.Identity : SceneNode.ToWorld.Flat);
        foreach (ref readonly var particle in _particles.AsSpan(0, _count))
        {
            var life = particle.Age / particle.Lifetime;
            var size = particle.Size * (SizeOverLife is null ? 1 : SizeOverLife.Evaluate(life));
            var local = Matrix3x2.CreateScale(size, size * Stretch) * Matrix3x2.CreateRotation(AngleOf(particle));
            local.Translation = particle.Position;
            var color = ColorOf(particle, life);
            var brush = view.At(local * transform, material.Paint(color, Additive));
            if (ParticleMesh)
                brush.Mesh(ParticleMesh, 0, material, color, highlight: false);
            else
                brush.Sprite(Sprite, new(-0.5f, -0.5f, 1, 1));
        }
    }

    internal override void Prepare(in View view)
    {
        var (min, max) = Sizes();
        // Dividing the limit by SizeStep lets the last size reach the minimum or fall just below
        // it. Start sizes from 0.1 to 0.2 without a curve give 0.2, 0.143, 0.102 and 0.073.
        for (var size = max; size > Math.Max(min, max * MinPreparedSize) / SizeStep; size /= SizeStep)
            view.At(Matrix3x2.CreateScale(size, size * Stretch) * SceneNode.ToWorld.Flat, default).Sprite(Sprite, new(-0.5f, -0.5f, 1, 1));
    }

    /// <summary>The range of sizes that particles can have.</summary>
    private (float Min, float Max) Sizes()
    {
        var (min, max) = (1f, 1f);
        for (var i = 0; i <= LifeSteps && SizeOverLife is not null; i++)
        {
            var size = SizeOverLife.Evaluate((float)i / LifeSteps);
            (min, max) = i == 0 ? (size, size) : (Math.Min(min, size), Math.Max(max, size));
        }
        return (min * StartSize.Evaluate(0, 0), max * StartSize.Evaluate(0, 1));
    }

    private float AngleOf(in Particle particle)
    {
        var direction = particle.Velocity + ExtraVelocity;
        // Turns the sprite's y axis, along which it is stretched, to the direction of travel: (1,
        // 0) gives -90 degrees.
        return Stretch == 1 ? particle.Angle : MathF.Atan2(-direction.X, direction.Y);
    }

    private Color ColorOf(in Particle particle, float life)
    {
        if (ColorOverLife is null)
            return particle.Color;
        var color = ColorOverLife.Evaluate(life);
        // RandomFactor stays the same for life, so a particle with 0.25 remains a quarter of the
        // way to the second gradient.
        if (ColorOverLife2 is not null)
            color = Color.Lerp(color, ColorOverLife2.Evaluate(life), particle.RandomFactor);
        return particle.Color * color;
    }
}
