namespace Skirmish.Battle;

/// <summary>One cell of the map.</summary>
public partial class MapGrid
{
    /// <summary>From the lower left corner round against the clock; odd ones are the sides.</summary>
    public static readonly (int X, int Y)[] Directions = [(-1, -1), (0, -1), (1, -1), (1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0)];

    /// <summary>The old and the new entity.</summary>
    public Action<Entity?, Entity?>? TerrainEntityChgCallback;
    public Action<Entity>? EntityEnterGridCallback;

    // The ground, and what stands on it.
    private const int UsualMasks = 2;

    private readonly List<PhysicsLayer> _masks = new(UsualMasks);
    private PoolObjectHandle<Entity> _terrainEntity;

    public Map Map = null!;
    public int X;
    public int Y;
    public SurfaceDefine? Sd;

    /// <summary>The connected ground it belongs to, 0 without ground.</summary>
    public uint LandId;
    public HiddenLayer? HiddenLayer;

    /// <summary>Everything that stands on the cell.</summary>
    public PhysicsLayer Mask;
    public short TerrainCnt;
    public short DangerousCnt;
    public short ForbidPath;
    public bool HasGround = true;
    public bool CanPath = true;
    public bool CanHide;
    public bool PathDirty;

    /// <summary>The last terrain that filled the cell.</summary>
    public Terrain? Terrain;

    /// <summary>By the index of their direction. The second holds only those that a step leads to.</summary>
    public readonly MapGrid?[] Neighbours = new MapGrid?[8];
    public readonly MapGrid?[] PathNbs = new MapGrid?[8];

    /// <summary>An entity that stands for terrain.</summary>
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

    /// <summary>Empty ground, known to nobody.</summary>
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

        // Ground bridges a hole, and nothing stands where something blocks.
        HasGround = !Has(PhysicsLayer.Block) && (Has(PhysicsLayer.Ground) || !Has(PhysicsLayer.Hole));
        CanHide = Has(PhysicsLayer.Bush);
        SetCanPath(HasGround && ForbidPath <= 0);
    }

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

    /// <summary>Tells the neighbours whether a step leads from them to this cell. A corner wants both sides beside it free.</summary>
    public void RefreshPathData()
    {
        PathDirty = false;
        for (var dir = 0; dir < Neighbours.Length; dir++)
        {
            if (Neighbours[dir] is not { } neighbour)
                continue;

            var open = CanPath && neighbour.CanPath && (dir % 2 == 1 || IsOpen(dir + 1) && IsOpen(dir + 7));
            neighbour.PathNbs[(dir + 4) % 8] = open ? this : null;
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
