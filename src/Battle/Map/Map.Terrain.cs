namespace Skirmish.Battle;

/// <content>Terrain from the map's record, and terrain that is added or removed during the battle.</content>
public partial class Map
{
    private readonly List<Terrain> _terrains = [];
    private readonly List<HiddenLayer> _hiddenLayers = [];
    private readonly List<SimCollider> _colliders = [];

    public Terrain AddTerrain(TerrainConfig tc, TerrainDefine def)
    {
        var terrain = Terrain.Create(Context, tc, def);
        _terrains.Add(terrain);
        return terrain;
    }

    public void RemoveTerrain(Terrain terrain)
    {
        if (!_terrains.Remove(terrain))
            return;

        var cells = terrain.GetFootprint(Width, Height);
        terrain.Uninitailize();
        foreach (var index in cells)
            SplitCollider(Grids[index].Center);
    }

    /// <summary>
    /// Creates all colliders of the terrain again. Must be called after holes were added, because fighters would tremble at their edges.
    /// </summary>
    public void RebuildColliders()
    {
        _colliders.ForEach(Context.CollisionMgr.RemoveCollider);
        _colliders.Clear();
        CreateColliders(0, 0, Width, Height);
    }

    public bool CheckFillTerrain(TerrainDefine def, int x, int y) => Terrain.CheckFill(def, x, y, Grids, Width, Height, false);

    /// <summary>Adds a temporary hidden layer.</summary>
    public void AddDynamicHiddenLayer(HiddenLayer hl)
    {
        hl.IsDynamic = true;
        _hiddenLayers.Add(hl);
    }

    public void RemoveDynamicHiddenLayer(HiddenLayer hl) => _hiddenLayers.Remove(hl);

    private void InitializeTerrain()
    {
        _terrains.Clear();
        _terrains.EnsureCapacity(GridCnt);
        _hiddenLayers.Clear();
        PlaceTerrains();
        PlaceSurfaces();
        CreateBushes();
        RebuildColliders();
        AssignLandIds();
        foreach (var terrain in _terrains)
            terrain.InitPerformer();
    }

    private void UninitializeTerrain()
    {
        foreach (var terrain in _terrains)
            terrain.Uninitailize();

        _terrains.Clear();
        _colliders.Clear();
    }

    private void PlaceTerrains()
    {
        foreach (var tc in Config.TerrainCfgs)
        {
            if (ResMetaManager<TerrainDefine>.Instance.GetRes(tc.Id) is not { } def)
                continue;

            if (def.Type != TerrainType.None && IsOnMap(tc, def))
                AddTerrain(tc, def);
            else if (def.Visable)
                BattleHost.View.Attach(new Decoration(tc, def));
        }
    }

    private bool IsOnMap(TerrainConfig tc, TerrainDefine def) =>
        tc.X + def.GridX >= 1 && tc.Y + def.GridY >= 1 && tc.X < Width && tc.Y < Height;

    private void PlaceSurfaces()
    {
        foreach (var grid in GetRect(0, 0, Width, Height))
        {
            grid.Sd = GetSurface(grid.X, grid.Y);
            if (grid.Sd is { IsGround: true })
                continue;

            // A cell without ground is a hole, unless a terrain provides ground.
            if (grid.Terrain == null)
                grid.TerrainCnt++;

            if (grid.Terrain is not { HasGround: true })
                grid.AddMask(PhysicsLayer.Hole);
        }
    }

    private SurfaceDefine? GetSurface(int x, int y)
    {
        var id = Config.GridCfgs[Config.GetGridCfgIndex(x, y)].SId;
        return id == 0 ? null : ResMetaManager<SurfaceDefine>.Instance.GetRes(id);
    }

    /// <summary>Adjacent bushes of the same kind share one hidden layer.</summary>
    private void CreateBushes()
    {
        var last = 0u;
        VisitRegions(grid => grid.CanHide ? grid.TerrainId + 1 : 0, (grid, number) =>
        {
            if (number != last)
                _hiddenLayers.Add(new HiddenLayer());

            last = number;
            grid.HiddenLayer = _hiddenLayers[^1];
        });
    }

    /// <summary>Gives all cells of connected ground the same number.</summary>
    private void AssignLandIds() => VisitRegions(grid => grid.HasGround ? 1u : 0, (grid, number) => grid.LandId = number);

    /// <summary>
    /// Visits regions of cells that have the same kind and share sides. Cells of kind 0 belong to no region, but may still use up a number.
    /// </summary>
    private void VisitRegions(Func<MapGrid, uint> kindOf, Action<MapGrid, uint> visit)
    {
        var isVisited = new bool[GridCnt];
        var pending = new Stack<MapGrid>();
        var number = 0u;
        foreach (var start in Grids)
        {
            if (isVisited[IndexOf(start)])
                continue;

            number++;
            isVisited[IndexOf(start)] = true;
            if (kindOf(start) != 0)
                pending.Push(start);

            while (pending.TryPop(out var grid))
            {
                visit(grid, number);
                for (var side = 1; side < grid.Neighbours.Length; side += 2)
                {
                    if (grid.Neighbours[side] is not { } neighbour || isVisited[IndexOf(neighbour)])
                        continue;

                    var kind = kindOf(neighbour);
                    isVisited[IndexOf(neighbour)] = kind == 0 || kind == kindOf(start);
                    if (kind == kindOf(start))
                        pending.Push(neighbour);
                }
            }
        }
    }

    private int IndexOf(MapGrid grid) => grid.X + grid.Y * Width;

    /// <summary>
    /// Creates one collider for each rectangle of cells with the same mask. Combines cells within rows first, then equal runs of adjacent
    /// rows.
    /// </summary>
    private void CreateColliders(int minX, int minY, int maxX, int maxY)
    {
        var runs = new int[GridCnt];
        for (var y = minY; y < maxY; y++)
        {
            for (int x = minX, end; x < maxX; x = end)
            {
                var mask = GetGrid(x, y).Mask;
                for (end = x + 1; end < maxX && GetGrid(end, y).Mask == mask; end++)
                {
                }

                if (mask != 0)
                    runs[x + y * Width] = end - x;
            }
        }

        for (var x = minX; x < maxX; x++)
        {
            for (int y = minY, end; y < maxY; y = end)
            {
                var (width, mask) = (runs[x + y * Width], GetGrid(x, y).Mask);
                for (end = y + 1; end < maxY && runs[x + end * Width] == width && GetGrid(x, end).Mask == mask; end++)
                {
                }

                if (width > 0)
                    AddCollider(x, y, width, end - y, mask);
            }
        }
    }

    /// <summary>Replaces the collider that covers a cell whose mask has changed. Does nothing if there is none.</summary>
    private void SplitCollider(Vector2d cellCenter)
    {
        var index = _colliders.FindIndex(collider => collider.Shape!.PointTest(cellCenter));
        if (index < 0)
            return;

        var collider = _colliders[index];
        var (min, max) = (FixedMathUtility.ToIntVec2(collider.Aabb.Min), FixedMathUtility.ToIntVec2(collider.Aabb.Max));
        _colliders.RemoveAt(index);
        Context.CollisionMgr.RemoveCollider(collider);
        CreateColliders(min.x, min.y, max.x, max.y);
    }

    private void AddCollider(int x, int y, int width, int height, PhysicsLayer mask)
    {
        var size = new Vector2d(width * FixedMath.One, height * FixedMath.One);
        var collider = Context.CollisionMgr.AddCollider();
        collider.Flag = ColliderFlag.Static;
        collider.UserData = this;
        collider.Mask = collider.CMask = (uint)mask;
        collider.TargetMask = collider.TargetCMask = 0;
        collider.IsEnable = true;
        collider.SetCamp(0);
        collider.SetRect(size);
        collider.UpdateTransform(new Vector2d(x * FixedMath.One, y * FixedMath.One) + size / 2, FixedMath.One, 0);
        collider.Ready();
        _colliders.Add(collider);
    }
}
