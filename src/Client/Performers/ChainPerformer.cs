namespace Skirmish.Client;

/// <summary>A chain from the entity to its owner's middle, with one link for each unit of its length.</summary>
public sealed class ChainPerformer : EntityPerformer
{
    public SceneNode ChainRotNode;

    /// <summary>One unit long, to the right.</summary>
    public SceneNode ChainNode;

    public Renderer ChainRenderer;

    public override void UpdatePresentation()
    {
        if (_entity.DirectOwner is not { Performer: { } owner })
        {
            ChainNode.LocalScale = Vector3.Zero;
            return;
        }

        var way = owner.Pos.Flat + new Vector2(0, owner.Height / 2) - ChainNode.Position.Flat;
        var length = way.Length() / SceneNode.WorldScale.Y;
        ChainRotNode.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
        ChainNode.LocalScale = new(length, 1, 1);
        ChainRenderer.Overrides.SetVector("_MainTex_ST", new(1, length, 0, 0));
    }
}
