using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>
/// A battle as it is played, only smaller: two camps with their homes on a bare map, and a hero without weapons for each player.
/// </summary>
public sealed class WholeBattle : IDisposable
{
    public const uint Hero = 901;

    private readonly Troubles _troubles = new();

    public WholeBattle(int players, Action<GameCreateInfo>? change = null)
    {
        Define(
            Hero,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(new ResMetaPhysics2D { Mask = PhysicsLayer.Unit, TargetCMask = PhysicsLayer.Block | PhysicsLayer.Hole }),
            Com<ComMovement>(),
            Com<ComTerrainHandler>(),
            Com<ComPlayerUnit>());

        var info = Describe(players);
        change?.Invoke(info);
        Context = GameContext.Create(info.MapConfig.Mode);
        Context.Initialize(info);
        Context.Start();
    }

    /// <summary>With heroes as they are played, one for each player.</summary>
    public static WholeBattle Of(uint[] roles, Action<GameCreateInfo>? change = null) => new(roles.Length, info =>
    {
        info.ValidRoles = [.. roles.Distinct()];
        foreach (var (player, role) in info.PlayerDatas.Zip(roles))
            player.ValidRoles = [new Msg.RoleData { Id = role }];
        change?.Invoke(info);
    });

    public GameContext Context { get; }

    /// <summary>Something in it throws on purpose.</summary>
    public bool MayFail { private get; init; }

    public List<BattlePlayer> Players => Context.PlayerMgr.PlayerList;

    public void Dispose()
    {
        Context.Stop();
        Context.Uninitialize();
        if (MayFail)
            _troubles.Take();
        _troubles.Dispose();
    }

    public void Run(int frames) => Context.FrameSynchr.Advance(float.MaxValue, frames);

    public void RunSeconds(int seconds) => Run(seconds * 1000 / Context.FrameSynchr.MsPerFrame);

    /// <summary>Takes the heroes out of their homes, so many tenths of a cell away from one place. They put their weapons down.</summary>
    public Entity[] LineUp(params int[] tenthsAway)
    {
        RunSeconds(2);
        Entity[] heroes = [.. Players.Select(player => player.RoleEntity!)];
        foreach (var (hero, tenths) in heroes.Zip(tenthsAway))
        {
            hero.Transform2D.Pos = new Vector2d((120 + tenths) * FixedMath.One / 10, 10 * FixedMath.One);
            hero.WeaponCtrl!.SetAutoAttack(false, null, 0);
        }
        Run(2);
        return heroes;
    }

    /// <summary>The victim falls by the killer's hand, or by nobody's.</summary>
    public static void Kill(BattlePlayer victim, BattlePlayer? killer) =>
        victim.RoleEntity!.Unit!.GoDie(DeathReason.Hp, killer?.RoleEntity);

    private static GameCreateInfo Describe(int players) => new()
    {
        BattleId = 1,
        FrameSynchrType = typeof(LocalFrameSynchr),
        ValidRoles = [Hero],
        MapConfig = MeadowWithHomes(),
        PlayerDatas = [.. Enumerable.Range(0, players).Select(i => new BattlePlayerData
        {
            ID = (uint)i + 1,
            CampId = (uint)i % 2 + 1,
            UserId = $"user {i + 1}",
            ValidRoles = [new Msg.RoleData { Id = Hero }],
        })],
    };

    private static MapConfig MeadowWithHomes()
    {
        var map = Meadow();
        map.Mode = GameMode.Kill;
        map.BornPoints = [Home(1, 3), Home(2, 27)];
        return map;
    }

    private static BornPointInfo Home(uint camp, int x) => new()
    {
        Id = camp,
        UnlockSec = 1,
        Pos = new Vector2d(x * FixedMath.One, 10 * FixedMath.One),
        Size = new Vector2d(4 * FixedMath.One, 6 * FixedMath.One),
    };
}
