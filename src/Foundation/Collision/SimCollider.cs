namespace Skirmish.Foundation;

[Flags]
public enum ColliderFlag
{
    /// <summary>For the owners; the collision world does not read it.</summary>
    Trigger = 1,

    /// <summary>Never pushed.</summary>
    Static = 2,

    /// <summary>A push beside the centre also turns the body.</summary>
    Rotatable = 4,
    IgnoreScale = 8,
    IgnoreRotation = 16,
}

/// <summary>
/// A body of the collision world. Get one from <see cref="CollisionManager.AddCollider"/>, fill its fields, give it a
/// shape and call <see cref="Ready"/> in the same frame. After a change of place call <see cref="UpdateTransform()"/>,
/// after any change <see cref="SetDirty"/>.
/// </summary>
public sealed partial class SimCollider : LinkNode<SimCollider>, IVersionObject
{
    public uint PoolVersion { get; set; } = 1;
    public uint Id { get; private set; }

    /// <summary>Takes part in the world: from <see cref="Ready"/> until it is removed.</summary>
    public bool IsValid { get; private set; }

    /// <summary>A disabled collider is in no cell: nothing finds it and nothing pushes it.</summary>
    public bool IsEnable;

    public ColliderFlag Flag;

    /// <summary>Which camps the collider looks at. Set it before <see cref="SetCamp"/>.</summary>
    public CampCheckType Cct;
    public uint CampMask;
    public uint TargetCampMask;

    /// <summary>The layers the collider is on, and those it detects.</summary>
    public uint Mask;
    public uint TargetMask;

    /// <summary>The layers the collider pushes as, and those it is pushed by.</summary>
    public uint CMask;
    public uint TargetCMask;

    /// <summary>For the owners; the collision world does not read it.</summary>
    public int Priority;

    /// <summary>The owner; what typed queries answer.</summary>
    public object? UserData;

    /// <summary>Hears every contact: (this collider, the other one, their pair).</summary>
    public Action<SimCollider, SimCollider, CollisionPair>? EventHandler;
    public ISimTransform? Transform;

    // The cells the collider is filed in, the last ones excluded. All 0 when it is in none.
    internal int GridMinX;
    internal int GridMinY;
    internal int GridMaxX;
    internal int GridMaxY;

    // Marks the collider as already met by the current search or query, and by the current test for a free line of sight.
    internal uint SearchVersion;
    internal uint SearchVersion2;

    /// <summary>To be filed and tested anew in the next step.</summary>
    internal bool Dirty;

    /// <summary>It was dirty when this step began, so its pairs are tested.</summary>
    internal bool Changed;

    internal void Prepare(uint id)
    {
        IsValid = false;
        IsEnable = false;
        Flag = 0;
        Cct = CampCheckType.All;
        CampMask = TargetCampMask = 0;
        Mask = TargetMask = 0;
        CMask = TargetCMask = 0;
        Priority = 0;
        Offset = Vector2d.Zero;
        _scale = FixedMath.One;
        _angle = 0;
        _moved = false;
        _totalMove = Vector2d.Zero;
        _totalRot = 0;
        SearchVersion = SearchVersion2 = 0;
        Dirty = true;
        Id = id;
    }

    public void SetCamp(int camp)
    {
        CampMask = 1u << camp;
        TargetCampMask = Cct.GetTargetCampMask(CampMask);
    }

    public void Ready()
    {
        IsValid = true;
        UpdateTransform();
    }

    public void SetDirty() => Dirty = true;

    /// <summary>Leaves the world, which still finds and notifies the collider until its next step.</summary>
    public void Finish()
    {
        Id = 0;
        IsValid = false;
    }

    /// <summary>Lets go of the owner and the shape.</summary>
    internal void Reset()
    {
        IsValid = false;
        EventHandler = null;
        Transform = null;
        UserData = null;
        ClearShape();
    }
}
