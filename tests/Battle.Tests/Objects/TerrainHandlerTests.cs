/*
 * Puts a walker on a small drawn map and checks where the terrain moves it and what it triggers.
 * The fixture is a field and not a base class, because it needs its own map; its static helpers
 * come in through the using directive. The constructor saves the fall sequence and defines the
 * walker, and each test then creates one at an exact point and runs frames.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>The effects of terrain on the units that stand on it.</summary>
public sealed class TerrainHandlerTests : IDisposable
{
    private const uint Walker = 900431;
    private const uint Raft = 900432;
    private const uint FallSequence = 900433;
    private const long One = FixedMath.One;

    private readonly BattleFixture _battle = new(
        Draw("..........", "..^...%...", "...##.....", "...##.....", "..........", ".ooooo....", ".ooooo....", ".........."));

    public TerrainHandlerTests()
    {
        GameConfig.Instance.DropHoleFuncSeqResId = FallSequence;
        Save(FallSequence, new FunctionSeqRes { ResId = FallSequence, Clips = [Clip<FcLog>(new FcLogMeta { Name = "The fall" })] });
        // The log is static and would otherwise keep entries from earlier tests.
        FcLog.Entries.Clear();

        // The body is static, so that no other collider pushes it.
        var body = CircleBody(PhysicsLayer.Unit);
        body.Flag = ColliderFlag.Static;
        body.TargetMask = PhysicsLayer.Ground | PhysicsLayer.Bush;
        body.TargetCMask = PhysicsLayer.Block | PhysicsLayer.Hole;
        Define(
            Walker,
            Com<ComTransform2D>(new ResMetaTransform2D { HideInBush = true }),
            Com<ComPhysics2D>(body),
            Com<ComMovement>(),
            Com<ComTerrainHandler>(),
            Com<ComGameUnit>());
    }

    public void Dispose() => _battle.Dispose();

    [Theory]
    [InlineData(3.2, 5.5, 2.75, 5.5)]
    [InlineData(4.5, 1.2, 4.5, 0.75)]
    public void Units_are_pushed_out_of_walls_and_away_from_holes(double x, double y, double outX, double outY)
    {
        var walker = CreateEntity(Walker, x, y);
        _battle.Run(3);
        AssertAt(outX, outY, walker);
    }

    [Fact]
    public void A_conveyor_belt_moves_units_by_one_cell_per_second()
    {
        var walker = CreateEntity(Walker, 2.5, 6.1);
        // Ten frames are 0.4 seconds, so y goes from 6.1 to 6.5.
        _battle.Run(10);
        AssertAt(2.5, 6.5, walker);
    }

    [Fact]
    public void A_unit_in_a_bush_reveals_it_for_its_camp()
    {
        CreateEntity(Walker, 6.5, 6.5);
        _battle.Run(1);
        var bush = _battle.Map.GetGrid(6, 6);
        Assert.Equal((true, false), (bush.IsVisable(1), bush.IsVisable(2)));
    }

    [Fact]
    public void A_raft_holds_a_unit_over_a_hole_until_it_is_destroyed()
    {
        Define(Raft, Com<ComTransform2D>(), Com<ComPhysics2D>(CircleBody(PhysicsLayer.Ground, radius: One)));
        var raft = CreateEntity(Raft, 3, 2);
        var walker = CreateEntity(Walker, 3.5, 1.9);
        _battle.Run(10);
        AssertAt(3.5, 1.9, walker);
        // While the raft's collider is the current ground, the hole below has no effect.
        Assert.Same(raft.Physics2D!.MainCollider, walker.TerrainHandler!.CurrentGround);

        raft.DestroySelf();
        _battle.Run(2);
        // From y = 1.9 the lower edge of the hole is the nearest, so the walker comes out below
        // it.
        AssertAt(3.5, 0.75, walker);
    }

    [Fact]
    public void A_unit_that_lands_over_a_hole_falls()
    {
        // Over solid ground, landing starts nothing. Over the hole, the sequence starts within the
        // call, without a frame.
        CreateEntity(Walker, 8.5, 6.5).TerrainHandler!.ProcessDrop(null, 1);
        Assert.Empty(FcLog.Entries);
        CreateEntity(Walker, 3.5, 1.5).TerrainHandler!.ProcessDrop(null, 1);
        Assert.Equal(["The fall starts"], FcLog.Entries);
    }

    [Fact]
    public void ComputePos_does_not_move_the_unit()
    {
        var walker = CreateEntity(Walker, 8.5, 6.5);
        _battle.Run(5);
        // The result is the push out of the wall for the given point, though the walker stands
        // elsewhere.
        Assert.Equal(new Vector2d(2_750_000, 5_500_000), walker.TerrainHandler!.ComputePos(new Vector2d(3_200_000, 5_500_000)));
        AssertAt(8.5, 6.5, walker);
    }

    private Entity CreateEntity(uint resId, double x, double y) => _battle.Create(resId, (long)(x * One), (long)(y * One));

    private static void AssertAt(double x, double y, Entity entity) =>
        Assert.Equal(new Vector2d((long)(x * One), (long)(y * One)), entity.Transform2D.Pos);
}
