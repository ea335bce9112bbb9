// Unreachable: the styles of templates define the drawing order
namespace Skirmish.Client;

/// <summary>Changes the render queue of a material.</summary>
public sealed class MaterialModifier : Component
{
    private const int DefaultQueue = -1;

    /// <summary>If true, changes the shared material, and does not restore it.</summary>
    public bool Shared = true;

    public int RenderQueue = DefaultQueue;

    public void Apply() => SetQueue(RenderQueue);

    public void Recover() => SetQueue(DefaultQueue);

    protected override void OnDestroy()
    {
        if (!Shared)
            Recover();
    }

    private void SetQueue(int queue)
    {
        if (RenderQueue == DefaultQueue || SceneNode.Get<Renderer>() is not { } renderer)
            return;

        var material = Shared ? renderer.SharedMaterial : renderer.Material;
        if (material)
            material.RenderQueue = queue;
    }
}
