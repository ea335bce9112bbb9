namespace Skirmish.Battle;

/// <summary>A piece of terrain that fills cells.</summary>
public partial class Terrain
{
    public GameContext Context { get; set; } = null!;
    public TerrainDefine Def { get; set; } = null!;
    public TerrainConfig Config { get; private set; } = null!;
    public Direction4 Dir { get; private set; }
    public Vector2d DirVec => throw new NotSupportedException("Terrain.DirVec");
    public ShortVec2 Pos => new((short)Config.X, (short)Config.Y);

    public virtual PhysicsLayer PhysicsMask => 0;
    public virtual bool HasGround => true;

    public static Terrain Create(GameContext context, TerrainConfig tc, TerrainDefine def) => throw new NotSupportedException("Terrain.Create");

    /// <summary>Whether it could stand at the cell without overlapping another one.</summary>
    public static bool CheckFill(TerrainDefine def, int x, int y, MapGrid[] grids, int w, int h, bool flipX) => throw new NotSupportedException("Terrain.CheckFill");

    public void Initialize(GameContext context, TerrainConfig tc, TerrainDefine def) => throw new NotSupportedException("Terrain.Initialize");
    public void Uninitailize() => throw new NotSupportedException("Terrain.Uninitailize");

    /// <summary>Gives it a look.</summary>
    public void InitPerformer() => throw new NotSupportedException("Terrain.InitPerformer");

    public virtual bool CanPathAtDir(int dx, int dy) => true;
    public virtual void FillMask(MapGrid[] grids, int w, int h) => throw new NotSupportedException("Terrain.FillMask");
    public virtual void UnFillMask(MapGrid[] grids, int w, int h) => throw new NotSupportedException("Terrain.UnFillMask");

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnUninitialize()
    {
    }
}
