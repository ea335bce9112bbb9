namespace Skirmish.Screens;

// Unreachable: for characters in scrolling lists; these use images instead
/// <summary>Clips particles and characters at the edges of its rectangle.</summary>
public sealed class MaterialUIClip : Component
{
    public Renderer[] Renderers = [];

    protected override void OnCreate() => Refresh();

    protected override void OnResize() => Refresh();

    private void Refresh()
    {
        if (Renderers.Length == 0 || SceneNode.Rectangle is not { } rectangle)
            return;
        Span<Vector3> corners = stackalloc Vector3[4];
        rectangle.GetWorldCorners(corners);
        foreach (var renderer in Renderers)
            renderer.Material.Values.SetVector("_ClipArea", new(corners[0].X, corners[0].Y, corners[2].X, corners[2].Y));
    }
}
