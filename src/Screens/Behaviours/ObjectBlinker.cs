using System.Collections;

namespace Skirmish.Screens;

/// <summary>Makes objects in the game world blink by brightening them.</summary>
public sealed class ObjectBlinker : Blinker<ObjectBlinker>
{
    private List<Renderer> _brightened = [];
    private List<MeshRenderer> _meshes = [];

    /// <summary>Makes several nodes blink, until the caller stops the routine.</summary>
    /// <param name="interval">Duration of half a blink, in seconds.</param>
    public static IEnumerator DoBlink(float interval, IEnumerable<SceneNode> nodes)
    {
        var brightened = BrightenedOf(nodes);
        for (var phase = 0f; ; phase = (phase + Clock.DeltaTime / interval) % 2)
        {
            Light(brightened, phase);
            yield return null;
        }
    }

    public static void DoStopBlink(IEnumerable<SceneNode> nodes) => Light(BrightenedOf(nodes), 0);

    protected override void OnEnable()
    {
        _brightened = BrightenedOf([SceneNode]);
        _meshes = SceneNode.GetAllBelow<MeshRenderer>();
        base.OnEnable();
    }

    protected override void Show(float phase)
    {
        Light(_brightened, phase);
        foreach (var mesh in _meshes)
            mesh.Overrides.SetColor("_BlendColor", Color.White with { a = Strength(phase) });
    }

    private static List<Renderer> BrightenedOf(IEnumerable<SceneNode> nodes) =>
        [.. nodes.SelectMany(node => node.GetAllBelow<Renderer>()).Where(renderer => renderer is SpriteRenderer or SkeletonRenderer)];

    private static void Light(List<Renderer> renderers, float phase)
    {
        foreach (var renderer in renderers)
            renderer.Overrides.SetFloat("_Brightness", 1 + Strength(phase));
    }

    /// <summary>Reaches 1 in the middle of a blink.</summary>
    private static float Strength(float phase) => 1 - MathF.Abs(1 - phase);
}
