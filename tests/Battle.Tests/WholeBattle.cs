using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>
/// A small but complete battle, with two camps and their born points on an open map, and a fighter without weapons for each
/// player. Changes of the <see cref="GameConfig"/> by the test end with it.
/// </summary>
public sealed class WholeBattle : IDisposable
{
    public const uint Fighter = 901;

    private readonly LogErrors _errors = new();

    public WholeBattle(int players, Action<GameCreateInfo>? configure = null)
    {
        Define(
            Fighter,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(new ResMetaPhysics2D { Mask = PhysicsLayer.Unit, TargetCMask = PhysicsLayer.Block | PhysicsLayer.Hole }),
            Com<ComMovement>(),
            Com<ComTerrainHandler>(),
            Com<ComPlayerUnit>());

        var info = CreateInfo(players);
        configure?.Invoke(info);
        Context = GameContext.Create(info.MapConfig.Mode);
        Context.Initialize(info);
        Context.Start();
    }

    /// <summary>Creates a battle with roles of the game, one for each player.</summary>
    public static WholeBattle WithRoles(uint[] roles, Action<GameCreateInfo>? configure = null) => new(roles.Length, info =>
    {
        info.ValidRoles = [.. roles.Distinct()];
        foreach (var (player, role) in info.PlayerDatas.Zip(roles))
            player.ValidRoles = [new Msg.RoleData { Id = role }];
        configure?.Invoke(info);
    });

    public GameContext Context { get; }

    /// <summary>True if the test causes errors on purpose.</summary>
    public bool ExpectsErrors { private get; init; }

    public List<BattlePlayer> Players => Context.PlayerMgr.PlayerList;

    public void Dispose()
    {
        Context.Stop();
        Context.Uninitialize();
        GameConfig.DestroyInstance();
        if (ExpectsErrors)
            _errors.Take();
        _errors.Dispose();
    }

    public void Run(int frames) => Context.FrameSynchr.Advance(float.MaxValue, frames);

    public void RunSeconds(int seconds) => Run(seconds * 1000 / Context.FrameSynchr.MsPerFrame);

    /// <summary>
    /// Moves the fighters out of their born points to one line, with these offsets in tenths of a cell, and disables their
    /// automatic attacks.
    /// </summary>
    public Entity[] LineUp(params int[] offsets)
    {
        RunSeconds(2);
        Entity[] fighters = [.. Players.Select(player => player.RoleEntity!)];
        foreach (var (fighter, offset) in fighters.Zip(offsets))
        {
            fighter.Transform2D.Pos = new Vector2d((120 + offset) * FixedMath.One / 10, 10 * FixedMath.One);
            fighter.WeaponCtrl!.SetAutoAttack(false, null, 0);
        }
        Run(2);
        return fighters;
    }

    /// <summary>Kills the fighter of a player. The killer can be null.</summary>
    public static void Kill(BattlePlayer victim, BattlePlayer? killer) =>
        victim.RoleEntity!.Unit!.GoDie(DeathReason.Hp, killer?.RoleEntity);

    private static GameCreateInfo CreateInfo(int players) => new()
    {
        BattleId = 1,
        FrameSynchrType = typeof(LocalFrameSynchr),
        ValidRoles = [Fighter],
        MapConfig = OpenMapWithBornPoints(),
        PlayerDatas = [.. Enumerable.Range(0, players).Select(i => new BattlePlayerData
        {
            ID = (uint)i + 1,
            CampId = (uint)i % 2 + 1,
            UserId = $"user {i + 1}",
            ValidRoles = [new Msg.RoleData { Id = Fighter }],
        })],
    };

    private static MapConfig OpenMapWithBornPoints()
    {
        var map = OpenMap();
        map.Mode = GameMode.Kill;
        map.BornPoints = [CreateBornPoint(1, 3), CreateBornPoint(2, 27)];
        return map;
    }

    private static BornPointInfo CreateBornPoint(uint camp, int x) => new()
    {
        Id = camp,
        UnlockSec = 1,
        Pos = new Vector2d(x * FixedMath.One, 10 * FixedMath.One),
        Size = new Vector2d(4 * FixedMath.One, 6 * FixedMath.One),
    };
}
