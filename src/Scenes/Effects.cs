namespace Skirmish.Scenes;

/// <summary>Particle systems: fire, a fountain, a burst of sparks, rain, and a trail of smoke.</summary>
public sealed class Effects : Showcase
{
    private SceneNode _rocket = null!;

    protected override void OnCreate()
    {
        new SceneNode("Camera", SceneNode).Add<Camera>().Background = Theme.Backdrop;

        var fire = Add("Fire", new(-6, -2.5f));
        (fire.Sprite, fire.Additive, fire.Rate, fire.Shape, fire.Radius) = (Shapes.Glow, true, 60, EmitterShape.Edge, 0.35f);
        (fire.StartSize, fire.StartSpeed, fire.StartLifetime) = (new(0.7f, 1.1f), new(1.5f, 2.5f), new(0.5f, 0.9f));
        fire.SizeOverLife = new(new(0, 0.6f), new(0.3f, 1), new(1, 0.1f));
        fire.ColorOverLife = Fade(new(1, 0.75f, 0.25f), new(0.9f, 0.15f, 0.05f));

        var fountain = Add("Fountain", new(-2.5f, -3));
        (fountain.StartSpeed, fountain.StartLifetime, fountain.Spread, fountain.Rate) = (new(6, 7), new(1.3f, 1.5f), 12, 120);
        (fountain.Acceleration, fountain.StartColor) = (new(0, -9), new(0.45f, 0.75f, 1, 0.8f));

        var burst = Add("Burst", new(1.5f, 0));
        (burst.Sprite, burst.Shape, burst.Radius, burst.Rate, burst.Burst) = (Shapes.Star, EmitterShape.Disc, 0.1f, 0, 40);
        (burst.StartSpeed, burst.StartSize, burst.Spin) = (new(2, 5), new(0.2f, 0.4f), new(-360, 360));
        burst.ColorOverLife = Fade(new(1, 0.95f, 0.5f), new(1, 0.3f, 0.6f));
        burst.ColorOverLife2 = Fade(new(0.6f, 1, 0.6f), new(0.3f, 0.5f, 1));

        var rain = Add("Rain", new(5.5f, 4));
        (rain.Sprite, rain.Shape, rain.Radius, rain.Rate) = (Shapes.Capsule, EmitterShape.Edge, 2, 80);
        (rain.StartSpeed, rain.StartLifetime, rain.StartSize, rain.ExtraVelocity) = (-9, 0.8f, 0.08f, new(-1, 0));
        (rain.StartColor, rain.Stretch) = (new(0.7f, 0.8f, 1, 0.6f), 6);

        _rocket = Add("Rocket", default).SceneNode;
        var smoke = _rocket.Get<ParticleSystem>()!;
        (smoke.Sprite, smoke.InWorld, smoke.Rate) = (Shapes.Glow, true, 50);
        (smoke.StartSpeed, smoke.StartSize) = (0.2f, new(0.4f, 0.8f));
        smoke.ColorOverLife = Fade(new(0.9f, 0.9f, 0.9f), new(0.4f, 0.4f, 0.5f));
    }

    protected override void OnUpdate()
    {
        var time = (float)Clock.Time;
        _rocket.LocalPosition = new(-3 + 3 * MathF.Cos(time * 2), 2.8f + MathF.Sin(time * 4) * 0.8f, 0);
    }

    private ParticleSystem Add(string name, Vector2 position) =>
        new SceneNode(name, SceneNode) { LocalPosition = new(position, 0) }.Add<ParticleSystem>();

    private static Gradient Fade(Color from, Color to) =>
        new() { Colors = [(0, from), (1, to)], Alphas = [(0, 0), (0.1f, 1), (1, 0)] };
}
