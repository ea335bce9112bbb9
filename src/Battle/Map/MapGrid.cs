namespace Skirmish.Battle;

/// <summary>One cell of the map.</summary>
public partial class MapGrid
{
    /// <summary>The old and the new entity.</summary>
    public Action<Entity?, Entity?>? TerrainEntityChgCallback;
    public Action<Entity>? EntityEnterGridCallback;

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

    /// <summary>
    /// From the lower left corner round against the clock; odd ones are the sides. The second holds only those that
    /// a step leads to.
    /// </summary>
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
            TerrainEntityChgCallback?.Invoke(old, value);
        }
    }

    public uint TerrainId => Terrain?.Def.ResId ?? 0;
    public bool HasNormalGround => Mask.HasGround();

    public void AddMask(PhysicsLayer mask) => throw new NotSupportedException("MapGrid.AddMask");
    public void RemoveMask(PhysicsLayer mask) => throw new NotSupportedException("MapGrid.RemoveMask");
    public void RefreshMask() => throw new NotSupportedException("MapGrid.RefreshMask");

    public void AddInvalidGrid() => throw new NotSupportedException("MapGrid.AddInvalidGrid");
    public void RemoveInvalidGrid() => throw new NotSupportedException("MapGrid.RemoveInvalidGrid");
    public void AddTerrain(Terrain? t) => throw new NotSupportedException("MapGrid.AddTerrain");
    public void RemoveTerrain(Terrain? t) => throw new NotSupportedException("MapGrid.RemoveTerrain");

    public void SetCanPath(bool val) => throw new NotSupportedException("MapGrid.SetCanPath");
    public bool CanPathAtDir(int dx, int dy) => CanPath && (Terrain?.CanPathAtDir(dx, dy) ?? true);
    public void RefreshPathData() => throw new NotSupportedException("MapGrid.RefreshPathData");
    public void Reset() => throw new NotSupportedException("MapGrid.Reset");
}
