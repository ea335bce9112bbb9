namespace Skirmish.Battle;

/// <summary>Position, height, angle and scale of an entity. All changes go through this component.</summary>
[ResMeta(typeof(ResMetaTransform2D))]
public partial class ComTransform2D : ComBase<ResMetaTransform2D>, IFrameUpdator
{
    /// <summary>Raised once after each change, with the new position, the offset, the type of the change and its causer.</summary>
    public Action<Vector2d, Vector2d, TransformType, object?>? PosChangeDelg;
    public Action<long, object?>? AngleChangeDelg;
    public Action<long>? HeightPosChangeDelg;

    /// <summary>Raised at most once per frame, if the position, angle or scale changed.</summary>
    public Action? FrameChangeCallback;

    private readonly Action<long, long, Entity?> _onScaleChange;
    private BaseAttr _scaleAttr = null!;
    private Vector2d _pos;
    private int _gridX;
    private int _gridY;
    private long _angle;
    private Vector2d _dir;
    private bool _dirDirty;
    private long _heightPos;
    private bool _frameChanged;

    public ComTransform2D() => _onScaleChange = OnScaleChange;

    public Vector2d Pos
    {
        get => _pos;
        set => SetPosition(value, TransformType.Warp, null);
    }

    /// <summary>Radians in [0, 2π).</summary>
    public long Angle
    {
        get => _angle;
        set => SetAngle(value, null);
    }

    public Vector2d Direction
    {
        get
        {
            if (_dirDirty)
            {
                _dirDirty = false;
                _dir = Vector2d.CreateRotation(_angle);
            }

            return _dir;
        }
    }

    public long HeightPos
    {
        get => _heightPos;
        set
        {
            if (value == _heightPos)
                return;

            _heightPos = value;
            PosVersion++;
            HeightPosChangeDelg.Raise(value);
        }
    }

    public Vector3d Pos3D => _pos.ToVector3d(_heightPos);

    public Vector2d FrameStartPos { get; private set; }
    public Vector2d FrameMove => _pos - FrameStartPos;
    public Vector2d LastFrameMove { get; private set; }

    /// <summary>In units per second.</summary>
    public Vector2d LastFrameVelocity => LastFrameMove * 1000 / FrameSynchr.MsPerFrame;
    public int LastWarpFrame { get; private set; }

    /// <summary>The map cell that contains the entity. The map's error cell if the entity is outside the map.</summary>
    public MapGrid? Grid { get; private set; }
    public uint LandId => Grid?.LandId ?? 0;
    public PhysicsLayer TerrainMask => Grid?.Mask ?? Entity.GameContext.Map.Config.EdgeMask;

    public bool ViewClip => Meta.ViewClip;
    public bool CanHideInBush => Meta.HideInBush && _heightPos <= 0;
    public long LocalHeight => Meta.Height;
    public long LocalHudHeight => Meta.HudHeight;
    public long Height => FixedMath.FixMul(LocalHeight, Scale);
    public Vector2d BodyCenterOffset => new(0, Height / 2);
    public Vector2d BodyCenterPos => _pos + BodyCenterOffset;
    public long Scale => _scaleAttr.Value;
    public long LocalScale => Meta.Scale;
    public long RelativeScale => FixedMath.FixDiv(Scale, LocalScale);
    public Vector2d Scale2D => new(Scale, Scale);

    public ushort PosVersion { get; private set; }
    public ushort ScaleVersion { get; private set; }

    /// <summary>Differs after every change of position, angle, height or scale.</summary>
    public uint Version => PosVersion | (uint)ScaleVersion << 16;

    public void SetPosition(Vector2d value, TransformType type, object? causer)
    {
        if (type == TransformType.Warp)
        {
            LastWarpFrame = FrameSynchr.CurrentFrame;
            FrameStartPos = value;
        }

        if (value == _pos)
            return;

        var delta = value - _pos;
        _frameChanged = true;
        PosVersion++;
        _pos = value;
        if (UpdateGrid())
            Grid!.EntityEnterGridCallback.Raise(Entity);

        PosChangeDelg.Raise(value, delta, type, causer);
    }

    public void ChangePosition(Vector2d delta, TransformType type, object? causer) => SetPosition(_pos + delta, type, causer);

    /// <summary>Moves one step towards the position. Returns true on arrival, otherwise turns to face the position.</summary>
    public bool MoveTowards(Vector2d target, long step)
    {
        var offset = target - _pos;
        if (offset.SqrMagnitude() <= FixedMath.FixSquare(step))
        {
            SetPosition(target, TransformType.Move, null);
            return true;
        }

        ChangePosition(offset.GetNormalizeTo(step), TransformType.Move, null);
        SetDirection(offset.Normalized, null);
        return false;
    }

    public void SetAngle(long angle, object? causer)
    {
        angle = FixedMath.Repeat(angle, FixedMath.TwoPi, 0);
        if (angle == _angle)
            return;

        _frameChanged = true;
        PosVersion++;
        _angle = angle;
        _dirDirty = true;
        AngleChangeDelg.Raise(angle, causer);
    }

    public void SetDirection(Vector2d dir, object? causer) => SetAngle(dir.ToAngle(), causer);

    /// <summary>True if the camp can see the entity's map cell.</summary>
    public bool IsGridVisable(uint camp)
    {
        if (Meta.ViewClip && !Entity.GameContext.Map.GetViewField(camp).Check(_gridX, _gridY))
            return false;

        return !CanHideInBush || Grid.IsVisable(camp);
    }

    /// <summary>Called once per frame. Records the movement of the frame and notifies the listeners.</summary>
    public void UpdateFrame()
    {
        if (!_frameChanged)
        {
            LastFrameMove = Vector2d.Zero;
            return;
        }

        _frameChanged = false;
        LastFrameMove = FrameMove;
        FrameStartPos = _pos;
        Entity.View.OnTransformChange();
        FrameChangeCallback.Raise();
    }

    /// <summary>The scale in the record of an entity. 0 if it has no transform.</summary>
    public static long GetEntityScale(uint resId) => GetComMeta<ResMetaTransform2D>(resId)?.Scale ?? 0;

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entity.Transform2D = this;
        PosChangeDelg = null;
        AngleChangeDelg = null;
        HeightPosChangeDelg = null;
        FrameChangeCallback = null;

        _scaleAttr = Entity.Attr.InitAttrAttr(AttrType.Scale, FixedMath.FixMul(Meta.Scale, createInfo.Scale));
        _scaleAttr.ValueUpdateDelg += _onScaleChange;

        _pos = FrameStartPos = createInfo.Pos;
        _heightPos = createInfo.HeightPos;
        _angle = FixedMath.Repeat(createInfo.Angle, FixedMath.TwoPi, 0);
        _dirDirty = true;
        UpdateGrid();

        _frameChanged = false;
        PosVersion = ScaleVersion = 0;
        LastFrameMove = Vector2d.Zero;
        LastWarpFrame = FrameSynchr.CurrentFrame;
    }

    protected override void OnUninitialize()
    {
        PosChangeDelg = null;
        AngleChangeDelg = null;
        _scaleAttr.ValueUpdateDelg -= _onScaleChange;
        _scaleAttr = null!;
        Grid = null;
        Entity.Transform2D = null!;
    }

    protected override void OnEnable()
    {
        LastFrameMove = Vector2d.Zero;
        FrameStartPos = _pos;
        UpdateAt(FrameUpdatePriority.Transform);
    }

    private void OnScaleChange(long oldScale, long newScale, Entity? causer)
    {
        _frameChanged = true;
        ScaleVersion++;
    }

    /// <summary>Updates <see cref="Grid"/>. Returns true if the entity entered another cell.</summary>
    private bool UpdateGrid()
    {
        _gridX = FixedMath.FixFloorToInt(_pos.x);
        _gridY = FixedMath.FixFloorToInt(_pos.y);
        var grid = Entity.GameContext.Map.GetGrid(_gridX, _gridY);
        if (grid == Grid)
            return false;

        Grid = grid;
        return true;
    }
}
