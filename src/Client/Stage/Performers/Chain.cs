namespace Skirmish.Client;

/// <summary>A chain from its node to a position, with one link per unit of length.</summary>
public sealed class Chain : Component
{
    /// <summary>One unit long, extends to the right.</summary>
    public SceneNode ChainNode;

    public Renderer[] ChainRenderers = [];

    /// <summary>Null hides the chain.</summary>
    public void StretchTo(Vector3? target)
    {
        var direction = target is { } end ? end.Flat - SceneNode.Position.Flat : default;
        var length = direction.Length() / SceneNode.WorldScale.Y;
        SceneNode.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(direction.Y, direction.X));
        ChainNode.LocalScale = new(length, length > 0 ? 1 : 0, 1);
        foreach (var renderer in ChainRenderers)
            renderer.Overrides.SetVector("_MainTex_ST", new(1, length, 0, 0));
    }
}
