// Unreachable: no effect changes several renderers at once
namespace Skirmish.Client;

/// <summary>Sets material properties of all renderers below a node, without creating new materials.</summary>
public sealed class RendererGroup : Component
{
    [Optional] public Renderer[] Renderers = [];

    public void RereshRenderers() => Renderers = [.. SceneNode.GetAllBelow<Renderer>()];

    /// <summary>Replaces all previous overrides.</summary>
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
