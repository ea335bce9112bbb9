// Unreachable: no object in a battle is clipped
namespace Skirmish.Client;

/// <summary>Writes a clipping rectangle to materials, whose shader cuts off everything outside of it.</summary>
public sealed class MaterialRectComputer : Component
{
    public string PropertyName = "_ClipArea";

    /// <summary>The lower left corner in local coordinates.</summary>
    public Vector2 Min;

    public Vector2 Max;

    /// <summary>Uses world coordinates instead of each renderer's local coordinates.</summary>
    public bool World;

    [Optional] public Renderer[] BindRenderers = [];

    /// <summary>These materials get the rectangle in local coordinates.</summary>
    [Optional] public Material[] BindMaterials = [];

    /// <summary>Changes the shared materials of the renderers instead of creating copies.</summary>
    public bool Shared;

    public void Refresh()
    {
        var localRect = new Vector4(Min, Max.X, Max.Y);
        foreach (var material in BindMaterials)
            Write(material, localRect, isLocal: true);
        foreach (var renderer in BindRenderers)
        {
            if (renderer)
                Write(Shared ? renderer.SharedMaterial : renderer.Material,
                    renderer.SceneNode == SceneNode && !World ? localRect : GetRect(renderer), isLocal: !World);
        }
    }

    protected override void OnLateUpdate() => Refresh();

    private void Write(Material? material, Vector4 area, bool isLocal)
    {
        if (!material)
            return;

        material.Values.SetVector(PropertyName, area);
        material.Values.SetFloat(PropertyName + "IsLocal", isLocal ? 1 : 0);
    }

    private Vector4 GetRect(Renderer renderer)
    {
        var matrix = World ? SceneNode.ToWorld : SceneNode.ToWorld * renderer.SceneNode.ToLocal;
        var (corner1, corner2) = (Vector2.Transform(Min, matrix), Vector2.Transform(Max, matrix));
        var (min, max) = (Vector2.Min(corner1, corner2), Vector2.Max(corner1, corner2));
        return new(min, max.X, max.Y);
    }
}
