namespace Skirmish.Foundation;

[Flags]
public enum ColliderFlag
{
    /// <summary>Only used by owners. Collision detection ignores it.</summary>
    Trigger = 1,

    /// <summary>Never pushed.</summary>
    Static = 2,

    /// <summary>Collisions can rotate the collider.</summary>
    Rotatable = 4,
    IgnoreScale = 8,
    IgnoreRotation = 16,
}

/// <summary>
/// An object that can collide. To create one, call <see cref="CollisionManager.AddCollider"/>, set its fields and shape, and call
/// <see cref="Ready"/> in the same frame. Call <see cref="UpdateTransform()"/> after the owner has moved, and <see
/// cref="SetDirty"/> after any change.
/// </summary>
public sealed partial class SimCollider : LinkNode<SimCollider>, IVersionObject
{
    public uint PoolVersion { get; set; } = 1;
    public uint Id { get; private set; }

    /// <summary>True from <see cref="Ready"/> until the collider is removed.</summary>
    public bool IsValid { get; private set; }

    /// <summary>Disabled colliders are not in the grid, so they are never found or pushed.</summary>
    public bool IsEnable;

    public ColliderFlag Flag;

    /// <summary>The camps that the collider targets. Must be set before <see cref="SetCamp"/>.</summary>
    public CampCheckType Cct;
    public uint CampMask;
    public uint TargetCampMask;

    /// <summary>The collider's own layers, and the layers that it detects.</summary>
    public uint Mask;
    public uint TargetMask;

    /// <summary>
    /// Like <see cref="Mask"/> and <see cref="TargetMask"/>, but for pushes: two touching colliders push each other apart if
    /// at least one of them targets a layer of the other.
    /// </summary>
    public uint CMask;
    public uint TargetCMask;

    /// <summary>Only used by owners. Collision detection ignores it.</summary>
    public int Priority;

    /// <summary>The owner, returned by typed queries.</summary>
    public object? UserData;

    /// <summary>Called for every contact with this collider, the other one, and their pair.</summary>
    public Action<SimCollider, SimCollider, CollisionPair>? EventHandler;
    public ISimTransform? Transform;

    // The range of grid cells that contain the collider. The maximum is exclusive. All 0 if there are none.
    internal int GridMinX;
    internal int GridMinY;
    internal int GridMaxX;
    internal int GridMaxY;

    /// <summary>The masks that those cells contain for the collider, see <see cref="Masks"/>.</summary>
    internal (uint Camp, uint TargetCamp, uint Own, uint Target) GridMasks;

    // Ids of the last search and the last line-of-sight test that have visited the collider.
    internal uint SearchVersion;
    internal uint SearchVersion2;

    /// <summary>The collider must be updated and tested in the next frame.</summary>
    internal bool Dirty;

    /// <summary>The collider was dirty when this frame began, so its pairs are tested.</summary>
    internal bool Changed;

    internal (uint Camp, uint TargetCamp, uint Own, uint Target) Masks => (CampMask, TargetCampMask, Mask, TargetMask);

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

    /// <summary>
    /// Marks the collider for removal in the next frame. Until then, queries still find it and it still receives events.
    /// </summary>
    public void Finish()
    {
        Id = 0;
        IsValid = false;
    }

    /// <summary>Releases the owner and the shape.</summary>
    internal void Reset()
    {
        IsValid = false;
        EventHandler = null;
        Transform = null;
        UserData = null;
        ClearShape();
    }
}
