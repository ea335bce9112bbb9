namespace Skirmish.Client;

/// <summary>
/// Displays an entity: its position, model, shadow, health bar and buffs. It only reads the state of the simulation. Pooled together
/// with the entity object.
/// </summary>
public sealed partial class EntityPerformerCtrl : IEntityView, IPresentationUpdator, AreaDivision.ICellStateMonitor
{
    /// <summary>The displayed position, the position that it is moving to, and the height above the ground.</summary>
    public Vector3 CurPos;
    public Vector3 DestPos;
    public float CurHeightPos;

    public float FrameScale = 1;
    public float FrameAngleRad;

    private readonly SceneNode _root;
    private readonly SceneNode _scaleNode;
    private float _localHeight;
    private float _localHudHeight;

    public EntityPerformerCtrl()
    {
        _root = new("Entity", GameStuff.DynRoot);
        _scaleNode = new("Scale", _root);
        _onAddBuff = OnAddBuff;
        _onRemoveBuff = OnRemoveBuff;
    }

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }

    /// <summary>Null while the entity object is in its pool.</summary>
    public Entity? Entity { get; private set; }
    public SceneNode RootNode => _root;
    public SceneNode ScaleNode => _scaleNode;

    /// <summary>Predicts the position before the simulation has executed the player's commands. Null if there is no prediction.</summary>
    public IPrePerformer? PrePerformer { get; set; }

    public Vector3 Pos
    {
        get => IsVisable ? CurPos : DestPos;
        set => _root.LocalPosition = CurPos = DestPos = value;
    }

    public Vector3 HeadPos => CurPos + new Vector3(0, Height, 0);
    public Vector3 CenterPos => CurPos + new Vector3(0, Height * 0.5f, 0);
    public float Height => _localHeight * FrameScale;
    public float HudHeight => _localHudHeight * FrameScale;
    public float LocalHeight => _localHeight;

    /// <summary>True if the entity faces left.</summary>
    public bool FlipX => FrameAngleRad is > MathF.PI / 2 and < MathF.PI * 3 / 2;

    private ComTransform2D Transform => Entity!.Transform2D;
    private bool KeepActive => Entity!.Res.PerformerRes.KeepActive;

    public void PreInitialize(Entity entity, EntityRes res, EntityCreateInfo info)
    {
        Entity = entity;
        CurHeightPos = FixedMath.FixToFloat(info.HeightPos);
        Pos = SceneUtility.LogicToScenePos(info.Pos, info.HeightPos);
        IsActive = false;
        IsVisable = _root.Layer == Layers.Default;
        _defaultPerformerRes = info.GetMeta<DynPerformerResData>()?.ResPath ?? res.PerformerRes.ResPath;
        _performerChangeNode = null;
        ModelInited = false;
    }

    public void Initialize()
    {
        _localHeight = FixedMath.FixToFloat(Transform.LocalHeight);
        _localHudHeight = FixedMath.FixToFloat(Transform.LocalHudHeight);
        FrameAngleRad = FixedMath.FixToFloat(Transform.Angle);
        RefreshScale();
        Snap();
        if (UIBattle.HasInstance && Entity!.Res.PerformerRes is { IconPath: not "" } res)
            UIBattle.Instance.ScrreenIndicatorCtrl.AddEntity(Entity, res);
        if (KeepActive)
            IsActive = true;
        else
            SetParentCell(GameStuff.AreaDivision!.GetCell(Transform.Pos));
    }

    public void Uninitialize()
    {
        UninitBuff();
        if (UIBattle.HasInstance)
            UIBattle.Instance.ScrreenIndicatorCtrl.RemoveEntity(Entity!);
        if (!_hud)
            return;

        _hud.Unitialize();
        _hud.Destroy(usePool: true);
        _hud = null;
    }

    /// <summary>Also recycles all nodes that other classes have attached to the entity, such as effects.</summary>
    public void PostUninitialize()
    {
        UninitModel();
        Cache.Clear();
        RecycleChildren(_root);
        RecycleChildren(_scaleNode);
        IsActive = false;
        SetParentCell(null);
        Entity = null;
        PrePerformer = null;
    }

    private void RecycleChildren(SceneNode node)
    {
        for (var i = node.Children.Count - 1; i >= 0; i--)
        {
            if (node.Children[i] != _scaleNode)
                GameObjectPoolMgr.Recycle(node.Children[i]);
        }
    }
}
