namespace Skirmish.Client;

/// <summary>Base class of objects that a clip of a sequence adds to the scene.</summary>
public abstract class SceneObjectVisual(ISceneObjectClip clip, SceneNode node) : IVisual
{
    // Milliseconds. Objects with a longer duration are created even outside the screen, because they may become visible later.
    private const int MaxClippedMs = 3000;

    private SceneNode? _node = node;
    private bool _attached;
    private PoolObjectHandle<Entity> _carrier;

    /// <summary>Null after the end of the clip, or if the object was attached to an entity that no longer exists.</summary>
    public SceneNode? Node => _attached && !_carrier.HasValue ? null : _node;

    protected ISceneObjectClip Clip => clip;
    protected FsParam Param => clip.Sequnece.Param;

    /// <summary>True if the object scales with the entity.</summary>
    protected virtual bool IsScaled => false;
    protected abstract Vector3 Size { get; }

    /// <summary>Returns null if the object would not be visible.</summary>
    public static SceneObjectVisual? Create(ISceneObjectClip clip)
    {
        var meta = clip.Meta;
        if (!GameStuff.CheckNeedShow(GetPosition(clip).Flat, meta.CheckView, meta.CanClip && clip.Res.DurationMs <= MaxClippedMs))
            return null;

        var node = SkinUtility.AllocPrefab(clip.Path, clip.Sequnece.SkinId, GameStuff.DynRoot);
        if (!node)
            return null;

        SceneObjectVisual visual = meta switch
        {
            FcCreateProgressGoMeta progress => new ProgressObjectVisual(clip, progress, node),
            TurnedObjectMeta turned => new TurnedObjectVisual(clip, turned, node),
            FcCreateRayGoMeta ray => new RayObjectVisual(clip, ray, node),
            FcCreateSectorGoMeta sector => new SectorObjectVisual(clip, sector, node),
            _ => throw new ArgumentException($"No visual for {meta.GetType().Name}."),
        };
        visual.Place(node);
        visual.Show(node);
        return visual;
    }

    public virtual void Changed()
    {
    }

    public void SetScale(long scale)
    {
        if (Node is { } node)
            node.LocalScale = new(FixedMath.FixToFloat(scale));
    }

    public void Release()
    {
        if (Node is { } node)
            GameObjectPoolMgr.Recycle(node);
        _node = null;
    }

    /// <summary>Called once after the object was placed.</summary>
    protected abstract void Show(SceneNode node);

    protected static float ToDegrees(long angle) => float.RadiansToDegrees(FixedMath.FixToFloat(angle));

    private static Vector3 GetPosition(ISceneObjectClip clip)
    {
        var (meta, param) = (clip.Meta, clip.Sequnece.Param);
        return SceneUtility.LogicToScenePos(meta.Pos.GetPos(param), meta.Height.GetLength(param));
    }

    private void Place(SceneNode node)
    {
        var (meta, entity) = (clip.Meta, clip.Meta.Pos.GetEntity(Param));
        if (meta.Attach && entity?.Performer is { } performer)
        {
            (_attached, _carrier) = (true, entity);
            var parent = IsScaled ? performer.ScaleNode : performer.RootNode;
            node.Place(parent, SceneUtility.LogicToScenePos(meta.Pos.Pos, meta.Height.GetLength(Param)), Size, Quaternion.Identity);
            node.SetLayer(parent.Layer);
        }
        else if (entity != null || meta.Pos.Type != PosParamType.SelectedEntityPos)
        {
            node.Position = GetPosition(clip);
            node.LocalScale = IsScaled && entity != null ? Size * FixedMath.FixToFloat(entity.Transform2D.Scale) : Size;
            node.SetLayer(Layers.Default);
        }

        if (meta.ColorIndex != FsParamIndex.Invalid)
            node.ShowCamp(meta.ColorIndex.GetEntity(Param)?.CampId ?? 0);
    }
}
