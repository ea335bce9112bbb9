/*
 * Draws a mesh one submesh at a time, at the node's flattened world transform. Each pass sets the
 * clip area of its material, paints the submesh, paints it again as a highlight if the brightness
 * exceeds 1, and then resets the clip.
 */
namespace Skirmish.Engine;

/// <summary>Draws a mesh at its node.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Materials for submeshes other than the first. Submeshes without one use the renderer's material.</summary>
    public Material?[] FurtherMaterials { get; set; } = [];

    protected override Rect LocalBounds => Mesh ? Mesh.Bounds : default;

    internal override void Draw(in View view)
    {
        if (!Mesh)
            return;
        for (var i = 0; i < Mesh.SubmeshCount; i++)
        {
            // The index is shifted by one, so submesh 2 reads FurtherMaterials[1]. A null entry
            // also falls back.
            var material = i > 0 && i <= FurtherMaterials.Length ? FurtherMaterials[i - 1] : null;
            var resolved = material ? Resolve(material) : ResolvedMaterial;
            view.Clip(resolved.ClipArea(SceneNode.ToWorld.Flat));
            var brush = view.At(SceneNode.ToWorld.Flat, default);
            brush.Mesh(Mesh, i, resolved, Color, highlight: false);
            if (resolved.Brightness > 1)
                brush.Mesh(Mesh, i, resolved, Color, highlight: true);
            view.Clip(null);
        }
    }
}
