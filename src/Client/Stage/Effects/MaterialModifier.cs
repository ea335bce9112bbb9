// Unmet: the styles of templates say what is drawn before what
namespace Skirmish.Client;

/// <summary>Changes when a material is drawn among those of the same order.</summary>
public sealed class MaterialModifier : Component
{
    private const int Usual = -1;

    /// <summary>For everything that shares the material. It then stays as it is.</summary>
    public bool Shared = true;

    public int RenderQueue = Usual;

    public void Apply() => SetQueue(RenderQueue);

    public void Recover() => SetQueue(Usual);

    protected override void OnDestroy()
    {
        if (!Shared)
            Recover();
    }

    private void SetQueue(int queue)
    {
        if (RenderQueue == Usual || SceneNode.Get<Renderer>() is not { } renderer)
            return;

        var material = Shared ? renderer.SharedMaterial : renderer.Material;
        if (material)
            material.RenderQueue = queue;
    }
}
