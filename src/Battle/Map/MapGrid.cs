namespace Skirmish.Battle;

/// <summary>One cell of the map.</summary>
public partial class MapGrid
{
    /// <summary>Offsets to the neighbours, counter-clockwise from the lower left corner. Odd indices share a side with the cell.</summary>
    public static readonly (int X, int Y)[] Directions = [(-1, -1), (0, -1), (1, -1), (1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0)];

    /// <summary>Raised with the old and the new entity.</summary>
    public Action<Entity?, Entity?>? TerrainEntityChgCallback;
    public Action<Entity>? EntityEnterGridCallback;

    // One for the ground and one for an object on it.
    private const int MaskCapacity = 2;

    private readonly List<PhysicsLayer> _masks = new(MaskCapacity);
    private PoolObjectHandle<Entity> _terrainEntity;

    public Map Map = null!;
    public int X;
    public int Y;
    public SurfaceDefine? Sd;

    /// <summary>Id of the connected ground region that contains the cell. 0 without ground.</summary>
    public uint LandId;
    public HiddenLayer? HiddenLayer;

    /// <summary>The combined layers of everything on the cell.</summary>
    public PhysicsLayer Mask;
    public short TerrainCnt;
    public short DangerousCnt;

    /// <summary>Paths avoid the cell while this counter is positive.</summary>
    public short ForbidPath;
    public bool HasGround = true;
    public bool CanPath = true;
    public bool CanHide;
    public bool PathDirty;

    /// <summary>The last terrain that was placed on the cell.</summary>
    public Terrain? Terrain;

    /// <summary>Indexed by direction. <see cref="PathNbs"/> only has the neighbours that can be reached in one step.</summary>
    public readonly MapGrid?[] Neighbours = new MapGrid?[8];
    public readonly MapGrid?[] PathNbs = new MapGrid?[8];

    /// <summary>An entity that acts as terrain.</summary>
    public Entity? TerrainEntity
    {
        get => _terrainEntity.Value;
        set
        {
            var old = _terrainEntity.Value;
            if (old == value)
                return;

            _terrainEntity = value;
            TerrainEntityChgCallback.Raise(old, value);
        }
    }

    public Vector2d Center => new IntVec2(X, Y).Center;
    public uint TerrainId => Terrain?.Def.ResId ?? 0;
    public bool HasNormalGround => Mask.HasGround();

    /// <summary>Resets the cell to empty ground without listeners.</summary>
    public void Reset()
    {
        _masks.Clear();
        Mask = 0;
        TerrainCnt = DangerousCnt = ForbidPath = 0;
        HasGround = CanPath = true;
        PathDirty = false;
        TerrainEntityChgCallback = null;
        EntityEnterGridCallback = null;
        TerrainEntity = null;
        Terrain = null;
    }

    public void AddMask(PhysicsLayer mask)
    {
        _masks.Add(mask);
        RefreshMask();
    }

    public void RemoveMask(PhysicsLayer mask)
    {
        _masks.Remove(mask);
        RefreshMask();
    }

    public void RefreshMask()
    {
        Mask = 0;
        foreach (var mask in _masks)
            Mask |= mask;

        // Ground covers a hole. Blocked cells have no ground.
        HasGround = !Has(PhysicsLayer.Block) && (Has(PhysicsLayer.Ground) || !Has(PhysicsLayer.Hole));
        CanHide = Has(PhysicsLayer.Bush);
        SetCanPath(HasGround && ForbidPath <= 0);
    }

    /// <summary>Excludes the cell from paths, until <see cref="RemoveInvalidGrid"/> was called equally often.</summary>
    public void AddInvalidGrid() => ChangeForbidPath(1);
    public void RemoveInvalidGrid() => ChangeForbidPath(-1);

    public void AddTerrain(Terrain? t)
    {
        Terrain = t ?? Terrain;
        TerrainCnt++;
    }

    public void RemoveTerrain(Terrain? t)
    {
        if (Terrain == t)
            Terrain = null;

        TerrainCnt--;
    }

    public void AddMark(GridMarkType mt)
    {
        switch (mt)
        {
            case GridMarkType.Block:
                TerrainCnt++;
                AddMask(PhysicsLayer.Block);
                break;
            case GridMarkType.Dangerous:
                TerrainCnt++;
                DangerousCnt++;
                break;
            case GridMarkType.InvalidPath:
                AddInvalidGrid();
                break;
        }
    }

    public void RemoveMark(GridMarkType mt)
    {
        switch (mt)
        {
            case GridMarkType.Block:
                RemoveMask(PhysicsLayer.Block);
                TerrainCnt--;
                break;
            case GridMarkType.Dangerous:
                DangerousCnt--;
                TerrainCnt--;
                break;
            case GridMarkType.InvalidPath:
                RemoveInvalidGrid();
                break;
        }
    }

    public void SetCanPath(bool val)
    {
        if (CanPath == val)
            return;

        CanPath = val;
        if (PathDirty)
            return;

        PathDirty = true;
        Map.AddDirtyPathGrid(this);
    }

    public bool CanPathAtDir(int dx, int dy) => CanPath && (Terrain?.CanPathAtDir(dx, dy) ?? true);

    /// <summary>
    /// Updates whether this cell can be reached from each neighbour. Diagonal steps require both cells beside them to be open.
    /// </summary>
    public void RefreshPathData()
    {
        PathDirty = false;
        for (var dir = 0; dir < Neighbours.Length; dir++)
        {
            if (Neighbours[dir] is not { } neighbour)
                continue;

            var canReach = CanPath && neighbour.CanPath && (dir % 2 == 1 || IsOpen(dir + 1) && IsOpen(dir + 7));
            neighbour.PathNbs[(dir + 4) % 8] = canReach ? this : null;
        }
    }

    private bool IsOpen(int dir) => Neighbours[dir % 8]?.CanPath ?? false;
    private bool Has(PhysicsLayer layer) => (Mask & layer) != 0;

    private void ChangeForbidPath(int change)
    {
        ForbidPath += (short)change;
        SetCanPath(HasGround && ForbidPath <= 0);
    }
}
