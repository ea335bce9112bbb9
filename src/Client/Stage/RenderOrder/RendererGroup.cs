// Unmet: no look of today changes many renderers at once
namespace Skirmish.Client;

/// <summary>Lets all renderers below a node be changed at once, without a material of their own.</summary>
public sealed class RendererGroup : Component
{
    [Optional] public Renderer[] Renderers = [];

    public void RereshRenderers() => Renderers = [.. SceneNode.GetAllBelow<Renderer>()];

    /// <summary>These values and no others count for each of them.</summary>
    public void SetPropertyBlock(MaterialValues block)
    {
        foreach (var renderer in Renderers)
        {
            renderer.Overrides.Clear();
            renderer.Overrides.Add(block);
        }
    }

    protected override void OnCreate() => RereshRenderers();
}
