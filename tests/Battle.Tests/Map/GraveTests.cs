/*
 * Checks that a player's death leaves a grave and that graves can be looked up by distance. The
 * constructor builds a two-row map and attaches a GraveManager to its context. The test then
 * places players and invokes the death callback by hand, so no fight is needed.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

public sealed class GraveTests : IDisposable
{
    private const uint Fighter = 900421;
    private const uint Grave = 900422;

    private readonly BattleFixture _battle = new(Draw("....o", "....."));
    private readonly GraveManager _graves = new();

    public GraveTests()
    {
        GameConfig.Instance.GraveResId = Grave;
        Define(Grave, Com<ComTransform2D>());
        Define(Fighter, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComMovement>(), Com<ComPlayerUnit>());
        _graves.Initialize(_battle.Context);
    }

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void Players_who_die_on_ground_get_a_grave_and_the_first_one_within_the_radius_is_found()
    {
        KillPlayer(1, 3);
        KillPlayer(2, 2);
        // The first row drawn is the upper one, so x = 4 at y = 1 is the hole 'o'. This death adds
        // no grave and the count stays at two.
        KillPlayer(3, 4);
        Assert.Equal(2, CountGraves());
        // The radius is exclusive: the graves lie 2 and 1 units from the start, so a radius of 2
        // misses the older one and a radius of 1 finds none.
        Assert.Equal(At(3), _graves.QueryGrave(At(1), 3 * FixedMath.One)?.Transform2D.Pos);
        Assert.Equal(At(2), _graves.QueryGrave(At(1), 2 * FixedMath.One)?.Transform2D.Pos);
        Assert.Null(_graves.QueryGrave(At(1), FixedMath.One));

        _graves.Uninitialize();
        KillPlayer(4, 0);
        Assert.Equal(0, CountGraves());
    }

    private void KillPlayer(uint id, int x)
    {
        var player = _battle.AddPlayer(id, 1, Fighter);
        player.ChangeRole(Fighter);
        player.RoleEntity!.Transform2D.Pos = At(x);
        _battle.Context.PlayerMgr.PlayerDeathCallback?.Invoke(new() { DeathPlayer = player });
    }

    private int CountGraves()
    {
        var count = 0;
        foreach (var _ in _battle.Context.EntityMgr.QueryEntityByResId(Grave))
            count++;

        return count;
    }

    private static Vector2d At(int x) => new Vector2d(new IntVec2(x, 1)) + Vector2d.Half;
}
