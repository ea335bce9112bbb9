namespace Skirmish.Engine;

/// <summary>Emits many small images that move, change and disappear. By default, a fountain of discs.</summary>
[Element("Particles")]
public sealed partial class ParticleSystem : Renderer
{
    private const float MaxStep = 1 / 20f;

    private Particle[] _particles = [];
    private int _count;
    // Particles that the emission rate has produced, but that were not created yet. Fractions are kept for the next frame.
    private float _pendingCount;
    private Rect _bounds;

    /// <summary>Duration of the emission in seconds. If the system loops, the length of one loop.</summary>
    public float Duration { get; set; } = 1;

    public bool Looping { get; set; } = true;

    public bool PlayOnStart { get; set; } = true;

    public float SimulationSpeed { get; set; } = 1;

    /// <summary>Particles per second.</summary>
    public float Rate { get; set; } = 30;

    /// <summary>Particles that are emitted at once at the start, and each time the system loops.</summary>
    public int Burst { get; set; }

    public int MaxCount { get; set; } = 500;

    public ParticleValue StartSpeed { get; set; } = new(1, 2);

    public ParticleValue StartLifetime { get; set; } = new(0.6f, 1);

    public ParticleValue StartSize { get; set; } = new(0.1f, 0.2f);

    /// <summary>In degrees.</summary>
    public ParticleValue StartAngle { get; set; }

    /// <summary>In degrees per second.</summary>
    public ParticleValue Spin { get; set; }

    /// <summary>The ratio of length to width. If it is not 1, particles are aligned with their direction.</summary>
    public float Stretch { get; set; } = 1;

    public Color StartColor { get; set; } = Color.White;

    /// <summary>A color over the lifetime of a particle. Multiplied with its start color.</summary>
    public Gradient? ColorOverLife { get; set; }

    /// <summary>If set, each particle gets a random color between both gradients.</summary>
    public Gradient? ColorOverLife2 { get; set; }

    public AnimationCurve? SizeOverLife { get; set; }

    /// <summary>Additional velocity in units per second, independent of a particle's direction.</summary>
    public Vector2 ExtraVelocity { get; set; }

    public Vector2 Acceleration { get; set; }

    public EmitterShape Shape { get; set; } = EmitterShape.Cone;

    public float Radius { get; set; } = 0.5f;

    public Vector2 BoxSize { get; set; } = Vector2.One;

    public float Spread { get; set; } = 25;

    public Mesh? ShapeMesh { get; set; }

    /// <summary>If true, emitted particles do not follow the node when it moves.</summary>
    public bool InWorld { get; set; }

    public Sprite Sprite { get; set; } = Shapes.Disc;

    /// <summary>Replaces the sprite.</summary>
    public Mesh? ParticleMesh { get; set; }

    public bool Additive { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since the start of the emission, or of its current loop.</summary>
    public float Time { get; private set; }

    public int Count => _count;

    public override Rect Bounds => InWorld ? _bounds : base.Bounds;

    protected override Rect LocalBounds => _bounds;

    /// <summary>Continues the emission, or restarts it if it has ended.</summary>
    public void Play()
    {
        if (IsPlaying)
            return;
        if (!Looping && Time >= Duration)
            Time = 0;
        if (Time == 0)
            Emit(Burst);
        IsPlaying = true;
    }

    /// <summary>
    /// Stops the emission and rewinds it. If <paramref name="letEnd"/> is true, existing particles remain until the end of their
    /// lifetime.
    /// </summary>
    public void Stop(bool letEnd = false)
    {
        IsPlaying = false;
        (Time, _pendingCount) = (0, 0);
        if (!letEnd)
            _count = 0;
    }

    /// <summary>Advances the system immediately by a number of seconds. By default, it is restarted first.</summary>
    public void Simulate(float seconds, bool withChildren = true, bool restart = true)
    {
        if (restart)
            Stop();
        Play();
        for (var remaining = seconds; remaining > 0; remaining -= MaxStep)
            Advance(Math.Min(remaining, MaxStep));
        if (!withChildren)
            return;
        foreach (var system in SceneNode.GetAllBelow<ParticleSystem>())
        {
            if (system != this)
                system.Simulate(seconds, false, restart);
        }
    }

    protected override void OnEnable()
    {
        if (PlayOnStart)
            Play();
    }

    protected override void OnDisable()
    {
        Stop();
        ReturnArray();
    }

    private protected override void OnAnimate()
    {
        if (IsPlaying || _count > 0)
            Advance(Math.Min(Clock.DeltaTime, MaxStep * 2) * SimulationSpeed);
    }
}
