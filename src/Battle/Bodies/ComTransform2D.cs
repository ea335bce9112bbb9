namespace Skirmish.Battle;

/// <summary>Where an entity stands and looks, and the only one who changes it.</summary>
[ResMeta(typeof(ResMetaTransform2D))]
public partial class ComTransform2D : ComBase, IFrameUpdator
{
    /// <summary>The new position, the step, its kind and the causer; once for every change, after it is complete.</summary>
    public Action<Vector2d, Vector2d, TransformType, object?>? PosChangeDelg;
    public Action<long, object?>? AngleChangeDelg;
    public Action<long>? HeightPosChangeDelg;

    /// <summary>Something changed during the frame.</summary>
    public Action? FrameChangeCallback;

    public ResMetaTransform2D Meta { get; private set; } = null!;
    public Vector2d Pos
    {
        get => throw new NotSupportedException("ComTransform2D.Pos");
        set => throw new NotSupportedException("ComTransform2D.Pos");
    }

    /// <summary>Radians in [0, 2π).</summary>
    public long Angle
    {
        get => throw new NotSupportedException("ComTransform2D.Angle");
        set => throw new NotSupportedException("ComTransform2D.Angle");
    }
    public Vector2d Direction => throw new NotSupportedException("ComTransform2D.Direction");
    public long HeightPos
    {
        get => throw new NotSupportedException("ComTransform2D.HeightPos");
        set => throw new NotSupportedException("ComTransform2D.HeightPos");
    }

    public Vector3d Pos3D => new(Pos.x, Pos.y, HeightPos);

    public Vector2d FrameStartPos { get; private set; }
    public Vector2d FrameMove => Pos - FrameStartPos;
    public Vector2d LastFrameMove { get; private set; }
    public Vector2d LastFrameVelocity => throw new NotSupportedException("ComTransform2D.LastFrameVelocity");
    public int LastWarpFrame { get; private set; }

    /// <summary>The cell under the entity; the map's error cell when it is outside.</summary>
    public MapGrid? Grid { get; private set; }
    public uint LandId => Grid?.LandId ?? 0;
    public PhysicsLayer TerrainMask => Grid?.Mask ?? Entity.GameContext.Map.Config.EdgeMask;

    public bool ViewClip => Meta.ViewClip;
    public bool CanHideInBush => Meta.HideInBush && HeightPos <= 0;
    public long LocalHeight => Meta.Height;
    public long LocalHudHeight => Meta.HudHeight;
    public long Height => FixedMath.FixMul(LocalHeight, Scale);
    public Vector2d BodyCenterOffset => new(0, Height / 2);
    public Vector2d BodyCenterPos => Pos + BodyCenterOffset;
    public long Scale => throw new NotSupportedException("ComTransform2D.Scale");
    public long LocalScale => Meta.Scale;
    public long RelativeScale => FixedMath.FixDiv(Scale, LocalScale);
    public Vector2d Scale2D => new(Scale, Scale);

    public ushort PosVersion { get; private set; }
    public ushort ScaleVersion { get; private set; }

    /// <summary>Differs after every change of position, angle, height or scale.</summary>
    public uint Version => PosVersion | (uint)ScaleVersion << 16;

    public void SetPosition(Vector2d value, TransformType type, object? causer) => throw new NotSupportedException("ComTransform2D.SetPosition");
    public void ChangePosition(Vector2d delta, TransformType type, object? causer) => SetPosition(Pos + delta, type, causer);
    public void SetAngle(long angle, object? causer) => throw new NotSupportedException("ComTransform2D.SetAngle");
    public void SetDirection(Vector2d dir, object? causer) => throw new NotSupportedException("ComTransform2D.SetDirection");

    /// <summary>Whether the camp sees into the cell of the entity.</summary>
    public bool IsGridVisable(uint camp) => throw new NotSupportedException("ComTransform2D.IsGridVisable");

    public void UpdateFrame() => throw new NotSupportedException("ComTransform2D.UpdateFrame");

    /// <summary>The scale of an entity record, 0 when it has none.</summary>
    public static long GetEntityScale(uint resId) => GetComMeta<ResMetaTransform2D>(resId)?.Scale ?? 0;

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComTransform2D.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComTransform2D.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComTransform2D.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComTransform2D.OnDisable");
}
