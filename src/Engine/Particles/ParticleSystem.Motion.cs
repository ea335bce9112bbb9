/*
 * Creates, moves and removes particles. Advance performs one time step: Move ages the living
 * particles and recomputes _bounds, then, if the system is playing, the elapsed time and the rate
 * decide how many Emit adds. Living particles fill the first _count entries of _particles, which
 * is rented from a shared pool and may be longer than requested. GrowArray replaces it when Emit
 * needs more room, and ReturnArray gives it back.
 */
using System.Buffers;

namespace Skirmish.Engine;

public sealed partial class ParticleSystem
{
    private void Advance(float seconds)
    {
        // Runs before the check so that existing particles finish their lives after the emission
        // ends, and before Emit because new particles already get their age there.
        Move(seconds);
        if (!IsPlaying)
            return;

        Time += seconds;
        if (Time >= Duration)
        {
            if (!Looping)
            {
                IsPlaying = false;
                return;
            }
            // Keeps the time beyond the end, so 1.03 of 1 second continues at 0.03. The lower
            // limit avoids a remainder by zero, which would be NaN.
            Time %= Math.Max(Duration, 0.01f);
            Emit(Burst);
        }
        _pendingCount += Rate * seconds;
        Emit((int)_pendingCount, seconds);
        // At 30 per second, a step of 0.05 gives 1.5: one is emitted and 0.5 is kept. Particles
        // refused because of MaxCount are subtracted too, so no backlog builds up.
        _pendingCount -= (int)_pendingCount;
    }

    private void Move(float seconds)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < _count; i++)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                // Replaced by the last particle, because the order does not matter.
                particle = _particles[--_count];
                // The particle moved here from the end has not been advanced yet, so this index is
                // visited again.
                i--;
                continue;
            }
            particle.Velocity += Acceleration * seconds;
            particle.Position += (particle.Velocity + ExtraVelocity) * seconds;
            particle.Angle += particle.Spin * seconds;
            var extent = new Vector2(particle.Size);
            (min, max) = (Vector2.Min(min, particle.Position - extent), Vector2.Max(max, particle.Position + extent));
        }
        _bounds = _count == 0 ? EmitterBounds : Rectangles.Between(min, max);
    }

    // Before the first particle exists, the position of the emitter, so that the system becomes visible in time.
    private Rect EmitterBounds => InWorld ? new(SceneNode.Position.X, SceneNode.Position.Y, 0, 0) : default;

    /// <param name="spread">
    /// Seconds over which the particles are distributed, instead of emitting all of them at the end of the frame.
    /// </param>
    private void Emit(int count, float spread = 0)
    {
        count = Math.Min(count, MaxCount - _count);
        // The limit above keeps the needed count within MaxCount. Clamp would throw if its minimum
        // exceeded its maximum.
        if (_count + count > _particles.Length)
            GrowArray(Math.Clamp(ExpectedCount, _count + count, MaxCount));
        for (var i = 0; i < count; i++)
        {
            var particle = CreateParticle();
            // Two particles over 0.05 seconds get the ages 0 and 0.025, and are moved ahead to
            // match, so they don't appear as a clump.
            particle.Age = spread * i / count;
            particle.Position += particle.Velocity * particle.Age;
            _particles[_count++] = particle;
        }
    }

    // The expected number of particles that exist at the same time.
    private int ExpectedCount
    {
        get
        {
            var life = StartLifetime.Evaluate(0, 1);
            // Bursts of several loops can be alive together: a life of 1 with a duration of 0.4
            // gives 3.
            var bursts = Looping && Duration > 0 ? 1 + (int)(life / Duration) : 1;
            return Burst * bursts + (int)MathF.Ceiling(Rate * (Looping ? life : Math.Min(life, Duration)));
        }
    }

    // The arrays are pooled, because most particle systems are inactive most of the time.
    private void GrowArray(int count)
    {
        var larger = ArrayPool<Particle>.Shared.Rent(count);
        _particles.AsSpan(0, _count).CopyTo(larger);
        ReturnArray();
        _particles = larger;
    }

    private void ReturnArray()
    {
        // The initial empty array was not rented. Resetting the field below prevents returning the
        // same array twice.
        if (_particles.Length > 0)
            ArrayPool<Particle>.Shared.Return(_particles);
        _particles = [];
    }

    private Particle CreateParticle()
    {
        var time = Duration > 0 ? Math.Min(Time / Duration, 1) : 0;
        var (position, direction) = ChooseStart();
        var velocity = direction * Draw(StartSpeed);
        if (InWorld)
        {
            var toWorld = SceneNode.ToWorld.Flat;
            (position, velocity) = (Vector2.Transform(position, toWorld), Vector2.TransformNormal(velocity, toWorld));
        }
        return new()
        {
            Position = position,
            Velocity = velocity,
            Lifetime = Draw(StartLifetime),
            Size = Draw(StartSize),
            Angle = float.DegreesToRadians(Draw(StartAngle)),
            Spin = float.DegreesToRadians(Draw(Spin)),
            RandomFactor = RandomFraction(),
            Color = StartColor,
        };

        float Draw(ParticleValue value) => value.Evaluate(time, RandomFraction());
    }

    private (Vector2 Position, Vector2 Direction) ChooseStart()
    {
        switch (Shape)
        {
            case EmitterShape.Edge:
                return (new(Radius * (2 * RandomFraction() - 1), 0), Vector2.UnitY);
            case EmitterShape.Disc:
                var direction = DirectionOf(RandomFraction() * MathF.Tau);
                // The square root spreads positions evenly over the area: a random value of 0.25
                // gives half the radius, which encloses a quarter of the disc.
                return (direction * Radius * MathF.Sqrt(RandomFraction()), direction);
            case EmitterShape.Box:
                return (BoxSize * new Vector2(RandomFraction() - 0.5f, RandomFraction() - 0.5f), Vector2.UnitY);
            // Without a mesh, this shape is handled like a cone.
            case EmitterShape.Mesh when ShapeMesh:
                return (RandomPointOn(ShapeMesh), Vector2.UnitY);
            default:
                return (Vector2.Zero, DirectionOf(float.DegreesToRadians(Spread) * (2 * RandomFraction() - 1)));
        }
    }

    private static Vector2 RandomPointOn(Mesh mesh)
    {
        var corners = mesh.GetTriangles();
        if (corners.Length < 3)
            return default;
        var first = Random.Shared.Next(corners.Length / 3) * 3;
        var (a, b, c) = (mesh.Vertices[corners[first]], mesh.Vertices[corners[first + 1]], mesh.Vertices[corners[first + 2]]);
        var (u, v) = (RandomFraction(), RandomFraction());
        // Mirrors points of the parallelogram's outer half back into the triangle: (0.8, 0.6)
        // becomes (0.2, 0.4).
        if (u + v > 1)
            (u, v) = (1 - u, 1 - v);
        var position = a + (b - a) * u + (c - a) * v;
        return new(position.X, position.Y);
    }

    // Must not use the simulation's random numbers, because particles are only visual.
    private static float RandomFraction() => Random.Shared.NextSingle();

    /// <summary>
    /// Angle 0 points up and positive angles turn clockwise, so a quarter turn gives (1, 0).
    /// </summary>
    private static Vector2 DirectionOf(float angle) => new(MathF.Sin(angle), MathF.Cos(angle));
}
