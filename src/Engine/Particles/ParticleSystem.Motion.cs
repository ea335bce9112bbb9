using System.Buffers;

namespace Skirmish.Engine;

public sealed partial class ParticleSystem
{
    private void Advance(float seconds)
    {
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
            Time %= Math.Max(Duration, 0.01f);
            Emit(Burst);
        }
        _due += Rate * seconds;
        Emit((int)_due, seconds);
        _due -= (int)_due;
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
                i--;
                continue;
            }
            particle.Velocity += Acceleration * seconds;
            particle.Place += (particle.Velocity + ExtraVelocity) * seconds;
            particle.Angle += particle.Spin * seconds;
            var reach = new Vector2(particle.Size);
            (min, max) = (Vector2.Min(min, particle.Place - reach), Vector2.Max(max, particle.Place + reach));
        }
        _bounds = _count == 0 ? Here : Rectangles.Between(min, max);
    }

    // Before the first particle exists, the position of the emitter, so that the system becomes visible in time.
    private Rect Here => InWorld ? new(SceneNode.Position.X, SceneNode.Position.Y, 0, 0) : default;

    /// <param name="spread">
    /// Seconds over which the particles are distributed, instead of emitting all of them at the end of the frame.
    /// </param>
    private void Emit(int count, float spread = 0)
    {
        count = Math.Min(count, MaxCount - _count);
        if (_count + count > _particles.Length)
            MakeRoom(Math.Clamp(ExpectedCount, _count + count, MaxCount));
        for (var i = 0; i < count; i++)
        {
            var particle = New();
            particle.Age = spread * i / count;
            particle.Place += particle.Velocity * particle.Age;
            _particles[_count++] = particle;
        }
    }

    // The expected number of particles that exist at the same time.
    private int ExpectedCount
    {
        get
        {
            var life = StartLifetime.Evaluate(0, 1);
            var bursts = Looping && Duration > 0 ? 1 + (int)(life / Duration) : 1;
            return Burst * bursts + (int)MathF.Ceiling(Rate * (Looping ? life : Math.Min(life, Duration)));
        }
    }

    // The arrays are pooled, because most particle systems are inactive most of the time.
    private void MakeRoom(int count)
    {
        var larger = ArrayPool<Particle>.Shared.Rent(count);
        _particles.AsSpan(0, _count).CopyTo(larger);
        GiveBack();
        _particles = larger;
    }

    private void GiveBack()
    {
        if (_particles.Length > 0)
            ArrayPool<Particle>.Shared.Return(_particles);
        _particles = [];
    }

    private Particle New()
    {
        var time = Duration > 0 ? Math.Min(Time / Duration, 1) : 0;
        var (place, way) = Begin();
        var velocity = way * Draw(StartSpeed);
        if (InWorld)
        {
            var toWorld = SceneNode.ToWorld.Flat;
            (place, velocity) = (Vector2.Transform(place, toWorld), Vector2.TransformNormal(velocity, toWorld));
        }
        return new()
        {
            Place = place,
            Velocity = velocity,
            Lifetime = Draw(StartLifetime),
            Size = Draw(StartSize),
            Angle = float.DegreesToRadians(Draw(StartAngle)),
            Spin = float.DegreesToRadians(Draw(Spin)),
            Share = Chance(),
            Color = StartColor,
        };

        float Draw(ParticleValue value) => value.Evaluate(time, Chance());
    }

    private (Vector2 Place, Vector2 Way) Begin()
    {
        switch (Shape)
        {
            case EmitterShape.Edge:
                return (new(Radius * (2 * Chance() - 1), 0), Vector2.UnitY);
            case EmitterShape.Disc:
                var way = Turned(Chance() * MathF.Tau);
                return (way * Radius * MathF.Sqrt(Chance()), way);
            case EmitterShape.Box:
                return (BoxSize * new Vector2(Chance() - 0.5f, Chance() - 0.5f), Vector2.UnitY);
            case EmitterShape.Mesh when ShapeMesh:
                return (OnMesh(ShapeMesh), Vector2.UnitY);
            default:
                return (Vector2.Zero, Turned(float.DegreesToRadians(Spread) * (2 * Chance() - 1)));
        }
    }

    private static Vector2 OnMesh(Mesh mesh)
    {
        var corners = mesh.GetTriangles();
        if (corners.Length < 3)
            return default;
        var first = Random.Shared.Next(corners.Length / 3) * 3;
        var (a, b, c) = (mesh.Vertices[corners[first]], mesh.Vertices[corners[first + 1]], mesh.Vertices[corners[first + 2]]);
        var (u, v) = (Chance(), Chance());
        if (u + v > 1)
            (u, v) = (1 - u, 1 - v);
        var place = a + (b - a) * u + (c - a) * v;
        return new(place.X, place.Y);
    }

    // Must not use the simulation's random numbers, because particles are only visual.
    private static float Chance() => Random.Shared.NextSingle();

    private static Vector2 Turned(float angle) => new(MathF.Sin(angle), MathF.Cos(angle));
}
