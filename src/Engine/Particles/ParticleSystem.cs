namespace Skirmish.Engine;

/// <summary>Many small pictures that fly, change and vanish. As long as nothing else is said, a fountain of discs.</summary>
[Element("Particles")]
public sealed partial class ParticleSystem : Renderer
{
    private const float LongestStep = 1 / 20f;

    private Particle[] _particles = [];
    private int _count;
    private float _due;
    private Rect _bounds;

    /// <summary>For how many seconds it emits; when it loops, the time that its curves last.</summary>
    public float Duration { get; set; } = 1;

    public bool Looping { get; set; } = true;

    public bool PlayOnStart { get; set; } = true;

    public float SimulationSpeed { get; set; } = 1;

    /// <summary>So many come each second.</summary>
    public float Rate { get; set; } = 30;

    /// <summary>So many come at once at each beginning.</summary>
    public int Burst { get; set; }

    public int Most { get; set; } = 500;

    public ParticleValue StartSpeed { get; set; } = new(1, 2);

    public ParticleValue StartLifetime { get; set; } = new(0.6f, 1);

    public ParticleValue StartSize { get; set; } = new(0.1f, 0.2f);

    /// <summary>In degrees.</summary>
    public ParticleValue StartAngle { get; set; }

    /// <summary>In degrees a second.</summary>
    public ParticleValue Spin { get; set; }

    /// <summary>Other than 1: particles point along their way, so many times as long as wide.</summary>
    public float Stretch { get; set; } = 1;

    public Color StartColor { get; set; } = Color.White;

    /// <summary>What a particle's colour is multiplied with during its life.</summary>
    public Gradient? ColorOverLife { get; set; }

    /// <summary>If set, every particle has a colour between both gradients.</summary>
    public Gradient? ColorOverLife2 { get; set; }

    public AnimationCurve? SizeOverLife { get; set; }

    /// <summary>Carried along by so many units a second, whatever way they go.</summary>
    public Vector2 ExtraVelocity { get; set; }

    public Vector2 Acceleration { get; set; }

    public EmitterShape Shape { get; set; } = EmitterShape.Cone;

    public float Radius { get; set; } = 0.5f;

    public Vector2 BoxSize { get; set; } = Vector2.One;

    public float Spread { get; set; } = 25;

    public Mesh? ShapeMesh { get; set; }

    /// <summary>Particles that have left stay where they are in the world when the node moves.</summary>
    public bool InWorld { get; set; }

    public Sprite Sprite { get; set; } = Shapes.Disc;

    /// <summary>Drawn in place of the sprite.</summary>
    public Mesh? ParticleMesh { get; set; }

    public bool Additive { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since it began to play.</summary>
    public float Time { get; private set; }

    public int Count => _count;

    public override Rect Bounds => InWorld ? _bounds : base.Bounds;

    protected override Rect LocalBounds => _bounds;

    /// <summary>Goes on, or begins anew after its end.</summary>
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

    /// <summary>Emits nothing more, and the next play starts anew. Those that fly vanish, unless they may end.</summary>
    public void Stop(bool letEnd = false)
    {
        IsPlaying = false;
        (Time, _due) = (0, 0);
        if (!letEnd)
            _count = 0;
    }

    /// <summary>Lets so much time pass at once.</summary>
    public void Simulate(float seconds, bool withChildren = true, bool restart = true)
    {
        if (restart)
            Stop();
        Play();
        for (var rest = seconds; rest > 0; rest -= LongestStep)
            Advance(Math.Min(rest, LongestStep));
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
        GiveBack();
    }

    private protected override void OnAnimate()
    {
        if (IsPlaying || _count > 0)
            Advance(Math.Min(Clock.Step, LongestStep * 2) * SimulationSpeed);
    }
}
