/*
 * Tests that the experience from one kill can set off a second kill in the Moba mode. The
 * constructor sets the experience rules, defines a fighter whose new level damages nearby enemies,
 * and runs the battle for two seconds. The test then places the four players, causes the first
 * kill and reads the result of the whole chain without running another frame.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

public sealed class LaneModeTests : IDisposable
{
    private const uint Base = 900102;
    private const long One = FixedMath.One;

    private readonly WholeBattle _battle;

    public LaneModeTests()
    {
        // Without experience over time, levels do not rise before the kill. A death is worth 100
        // units, far more than the one unit in ExpSteps.
        GameConfig.Instance.MobaMode = new() { ExpIncPerSec = 0, HeroDeathExp = 100 * One };
        _battle = new(4, info =>
        {
            (info.MapConfig.Mode, info.MapConfig.ModifyOption) = (GameMode.Moba, true);
            info.MapConfig.FixedEntities = [new() { ResId = Base, CampId = 1 }, new() { ResId = Base, CampId = 2 }];
            Define(
                Base,
                Com<ComTransform2D>(),
                Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)),
                Com<ComBaseUnit>(new BaseUnitMeta { MaxHp = One }));
            Define(
                WholeBattle.Fighter,
                Com<ComTransform2D>(),
                Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)),
                Com<ComMovement>(),
                Com<ComPlayerUnit>(),
                Com<ComExpUpgrade>(new ResExpUpgrade { ExpSteps = [One], CommFn = [KillNearbyEnemies()] }));
        });
        _battle.RunSeconds(2);
    }

    public void Dispose() => _battle.Dispose();

    /// <summary>
    /// The killer's team mate gains experience from the kill and reaches a new level, whose function kills the other enemy.
    /// </summary>
    [Fact]
    public void A_new_level_can_cause_another_kill_and_more_experience()
    {
        var (killer, victim, teamMate, otherEnemy) = (_battle.Players[0], _battle.Players[1], _battle.Players[2], _battle.Players[3]);
        // The other enemy stands 1 unit from the team mate, inside the search radius of 2. The
        // victim is 5 units from the team mate and the killer 13.
        foreach (var (player, x) in ((BattlePlayer, int)[])[(killer, 2), (victim, 20), (teamMate, 15), (otherEnemy, 16)])
            player.RoleEntity!.Transform2D.SetPosition(new Vector2d(x * One, 10 * One), TransformType.Warp, null);
        _battle.Run(2);

        WholeBattle.Kill(victim, killer);
        Assert.Equal((false, 1), (otherEnemy.RoleEntity!.Unit!.IsAlive, teamMate.Stat.KillNumber));
        // ExpSteps has a single step, so the experience from the second kill takes nobody beyond
        // level 2.
        Assert.Equal((2, 2), (killer.RoleEntity!.Upgrade!.Level, teamMate.RoleEntity!.Upgrade!.Level));
    }

    private static FunctionRes KillNearbyEnemies() => Fn<FnSearchUnitAround>(new FnSearchUnitAroundMeta
    {
        Radius = 2 * One,
        Funcs = [Fn<FnDamage>(new FnDamageMeta { Value = 1_000_000 * One, AtkEffect = false })],
    });
}
