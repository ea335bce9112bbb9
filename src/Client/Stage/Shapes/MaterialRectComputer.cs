// Unmet: nothing in a battle is cut off at an edge
namespace Skirmish.Client;

/// <summary>Keeps a rectangle around this node written into materials, which cut away what lies outside it.</summary>
public sealed class MaterialRectComputer : Component
{
    public string PropertyName = "_ClipArea";

    /// <summary>The lower left corner in the node's own coordinates.</summary>
    public Vector2 Min;

    public Vector2 Max;

    /// <summary>Hands the rectangle over in the world's coordinates, not in those of each renderer.</summary>
    public bool World;

    [Optional] public Renderer[] BindRenderers = [];

    /// <summary>Get the rectangle as it is.</summary>
    [Optional] public Material[] BindMaterials = [];

    /// <summary>Changes what renderers share with others, instead of giving each a material of its own.</summary>
    public bool Shared;

    public void Refresh()
    {
        var own = new Vector4(Min, Max.X, Max.Y);
        foreach (var material in BindMaterials)
            Write(material, own);
        foreach (var renderer in BindRenderers)
        {
            if (renderer)
                Write(Shared ? renderer.SharedMaterial : renderer.Material, renderer.SceneNode == SceneNode && !World ? own : For(renderer));
        }
    }

    protected override void OnLateUpdate() => Refresh();

    private void Write(Material? material, Vector4 area)
    {
        if (material)
            material.Values.SetVector(PropertyName, area);
    }

    private Vector4 For(Renderer renderer)
    {
        var matrix = World ? SceneNode.ToWorld : SceneNode.ToWorld * renderer.SceneNode.ToLocal;
        var (one, other) = (Vector2.Transform(Min, matrix), Vector2.Transform(Max, matrix));
        var (low, high) = (Vector2.Min(one, other), Vector2.Max(one, other));
        return new(low, high.X, high.Y);
    }
}
