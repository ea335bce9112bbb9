using System.Collections;

namespace Skirmish.Client;

/// <summary>Lets a node and all below it flash, so that it is noticed.</summary>
public sealed class ObjectBlinker : Component
{
    /// <summary>From dark to bright; as long again back.</summary>
    public float Interval = 0.1f;

    private List<SpriteRenderer> _sprites = [];
    private List<MeshRenderer> _meshes = [];
    private float _ratio;

    /// <summary>For so many seconds, or until it is removed if that is 0.</summary>
    public static void AddBlink(SceneNode node, float interval, float duration)
    {
        var blinker = node.GetOrAdd<ObjectBlinker>();
        blinker.Interval = interval;
        if (duration <= 0)
            return;

        blinker.CancelDelays();
        blinker.Delay(blinker.Remove, duration);
    }

    public static void RemoveBlink(SceneNode node) => DestroyNow(node.Get<ObjectBlinker>());

    /// <summary>The same for several nodes, one step in each drawn frame, for as long as the caller goes on.</summary>
    public static IEnumerator DoBlink(float interval, IEnumerable<SceneNode> nodes)
    {
        var sprites = SpritesOf(nodes);
        for (var phase = 0f; ; phase = (phase + Clock.Step / interval) % 2)
        {
            Light(sprites, phase);
            yield return null;
        }
    }

    public static void DoStopBlink(IEnumerable<SceneNode> nodes) => Light(SpritesOf(nodes), 0);

    protected override void OnEnable()
    {
        _sprites = SceneNode.GetAllBelow<SpriteRenderer>();
        _meshes = SceneNode.GetAllBelow<MeshRenderer>();
        Show(0);
    }

    protected override void OnUpdate() => Show((_ratio + Clock.Step / Interval) % 2);

    protected override void OnDisable() => Show(0);

    private void Show(float ratio)
    {
        _ratio = ratio;
        Light(_sprites, ratio);
        foreach (var mesh in _meshes)
            mesh.Overrides.SetColor("_BlendColor", Color.White with { a = Strength(ratio) });
    }

    private void Remove() => DestroyNow(this);

    private static List<SpriteRenderer> SpritesOf(IEnumerable<SceneNode> nodes) =>
        [.. nodes.SelectMany(node => node.GetAllBelow<SpriteRenderer>())];

    private static void Light(List<SpriteRenderer> sprites, float phase)
    {
        foreach (var sprite in sprites)
            sprite.Overrides.SetFloat("_Brightness", 1 + Strength(phase));
    }

    /// <summary>Up to 1 in the middle of a blink.</summary>
    private static float Strength(float phase) => 1 - MathF.Abs(1 - phase);
}
