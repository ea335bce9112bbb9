namespace Skirmish.Battle;

/// <summary>A terrain object that covers cells of the map.</summary>
public partial class Terrain
{
    private bool _initialized;
    private IVisual? _visual;

    public GameContext Context { get; set; } = null!;
    public TerrainDefine Def { get; set; } = null!;
    public TerrainConfig Config { get; private set; } = null!;
    public Direction4 Dir { get; private set; }
    public Vector2d DirVec => Dir switch
    {
        Direction4.Right => Vector2d.Right,
        Direction4.Up => Vector2d.Up,
        Direction4.Left => Vector2d.Left,
        _ => Vector2d.Down,
    };
    public ShortVec2 Pos => new((short)Config.X, (short)Config.Y);

    public virtual PhysicsLayer PhysicsMask => 0;
    public virtual bool HasGround => true;

    public static Terrain Create(GameContext context, TerrainConfig tc, TerrainDefine def)
    {
        Terrain terrain = def.Type switch
        {
            TerrainType.Hole => new TerrainHole(),
            TerrainType.Block => new TerrainBlock(),
            TerrainType.Bush => new TerrainBush(),
            TerrainType.LowBlock => new TerrainLowBlock(),
            TerrainType.Buff => new TerrainBuff(),
            TerrainType.Ground => new TerrainGround(),
            _ => new Terrain(),
        };
        terrain.Initialize(context, tc, def);
        return terrain;
    }

    /// <summary>True if the terrain can be placed at the cell without overlapping another one.</summary>
    public static bool CheckFill(TerrainDefine def, int x, int y, MapGrid[] grids, int w, int h, bool flipX)
    {
        foreach (var index in new Footprint(def, x, y, w, h, flipX))
        {
            if (grids[index].TerrainCnt > 0)
                return false;
        }

        return true;
    }

    public void Initialize(GameContext context, TerrainConfig tc, TerrainDefine def)
    {
        if (_initialized)
            return;

        _initialized = true;
        Context = context;
        Config = tc;
        Def = def;

        // Without a rotation, terrain faces up. Each step rotates it by 90 degrees to the left, and FlipY reverses it.
        Dir = (Direction4)(((int)tc.Flag + ((int)tc.Flag >> 2 | 1)) & 3);
        OnInitialize();
        FillMask(context.Map.Grids, context.Map.Width, context.Map.Height);
    }

    public void Uninitailize()
    {
        if (!_initialized)
            return;

        _initialized = false;
        _visual?.Release();
        _visual = null;
        UnFillMask(Context.Map.Grids, Context.Map.Width, Context.Map.Height);
        OnUninitialize();
        Context = null!;
        Def = null!;
        Config = null!;
    }

    /// <summary>Creates the visual.</summary>
    public void InitPerformer()
    {
        if (Def.Visable)
            _visual ??= BattleHost.View.Attach(this);
    }

    public Footprint GetFootprint(int w, int h) =>
        new(Def, Config.X, Config.Y, w, h, (Config.Flag & RotateFlipFlag.FlipX) != 0);

    public virtual bool CanPathAtDir(int dx, int dy) => true;
    public virtual void FillMask(MapGrid[] grids, int w, int h)
    {
        foreach (var index in GetFootprint(w, h))
        {
            grids[index].AddTerrain(this);
            if (PhysicsMask != 0)
                grids[index].AddMask(PhysicsMask);
        }
    }

    public virtual void UnFillMask(MapGrid[] grids, int w, int h)
    {
        foreach (var index in GetFootprint(w, h))
        {
            grids[index].RemoveTerrain(this);
            if (PhysicsMask != 0)
                grids[index].RemoveMask(PhysicsMask);
        }
    }

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnUninitialize()
    {
    }
}
