namespace Skirmish.Battle.Tests;

/// <summary>A battle on a map of the game, with all of its objects. Players only move if the test moves them.</summary>
public sealed class PlayedMap : IDisposable
{
    private const long One = FixedMath.One;
    private const int RoleChoiceSeconds = 12;

    private readonly LogErrors _errors = new();

    public PlayedMap(uint map, uint seed = 3, int players = 6)
        : this(() => GameCreateInfo.CreateSinglePlayer(seed, map, players, players))
    {
    }

    public PlayedMap(Func<GameCreateInfo> create)
    {
        Localization.CreateInstance();
        var info = create();
        foreach (var player in info.PlayerDatas)
            player.IsComputer = false;
        Context = GameContext.Create(info.MapConfig.Mode);
        Context.Initialize(info);
        Context.Start();
        RunSeconds(RoleChoiceSeconds);
        Fighters = [.. Context.PlayerMgr.PlayerList.OrderBy(player => player.CampId).Select(player => player.RoleEntity!)];
    }

    public GameContext Context { get; }

    /// <summary>One for each player, sorted by camp.</summary>
    public Entity[] Fighters { get; }

    public void Dispose()
    {
        Context.Stop();
        Context.Uninitialize();
        _errors.Dispose();
    }

    public void Run(int frames) => Context.FrameSynchr.Advance(float.MaxValue, frames);

    public void RunSeconds(double seconds) => Run((int)(seconds * 1000) / Context.FrameSynchr.MsPerFrame);

    /// <summary>Returns all existing entities with this record.</summary>
    public Entity[] FindAll(uint resId) => [.. Context.EntityMgr.EntityList.Where(entity => entity.ResID == resId && !entity.Destroyed)];

    public static void MoveTo(Entity entity, double x, double y) => entity.Transform2D.Pos = new((long)(x * One), (long)(y * One));
}
