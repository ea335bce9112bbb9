namespace Skirmish.Client;

/// <summary>A square whose texture is repeated according to the scale of another node, instead of being stretched.</summary>
public sealed class UvExpandQuad : MeshShape
{
    [Optional] public SceneNode? MonitorTrans;

    /// <summary>The number of repetitions for a node with the scale 1.</summary>
    public Vector2 UvScale = Vector2.One;

    private readonly Vector2[] _uvs = new Vector2[4];
    private Vector2 _size;

    protected override bool IsStale => MonitorTrans && _size != WatchedScale;

    private Vector2 WatchedScale => new(MonitorTrans!.LocalScale.X, MonitorTrans.LocalScale.Y);

    protected override void Build()
    {
        if (MonitorTrans)
            Rebuild(WatchedScale);
    }

    public void Rebuild(Vector2 size)
    {
        _size = size;
        UnitQuad.Write(Mesh, _uvs, Vector2.Zero, UvScale * size);
    }
}
