using System.Collections;

namespace Skirmish.Screens;

/// <summary>Makes objects in the game world blink by brightening them.</summary>
public sealed class ObjectBlinker : Blinker<ObjectBlinker>
{
    private List<SpriteRenderer> _sprites = [];
    private List<MeshRenderer> _meshes = [];

    /// <summary>Makes several nodes blink, until the caller stops the routine.</summary>
    /// <param name="interval">Duration of half a blink, in seconds.</param>
    public static IEnumerator DoBlink(float interval, IEnumerable<SceneNode> nodes)
    {
        var sprites = SpritesOf(nodes);
        for (var phase = 0f; ; phase = (phase + Clock.DeltaTime / interval) % 2)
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
        base.OnEnable();
    }

    protected override void Show(float phase)
    {
        Light(_sprites, phase);
        foreach (var mesh in _meshes)
            mesh.Overrides.SetColor("_BlendColor", Color.White with { a = Strength(phase) });
    }

    private static List<SpriteRenderer> SpritesOf(IEnumerable<SceneNode> nodes) =>
        [.. nodes.SelectMany(node => node.GetAllBelow<SpriteRenderer>())];

    private static void Light(List<SpriteRenderer> sprites, float phase)
    {
        foreach (var sprite in sprites)
            sprite.Overrides.SetFloat("_Brightness", 1 + Strength(phase));
    }

    /// <summary>Reaches 1 in the middle of a blink.</summary>
    private static float Strength(float phase) => 1 - MathF.Abs(1 - phase);
}
