using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>What the ground does to those who stand on it.</summary>
public sealed class TerrainHandlerTests : IDisposable
{
    private const uint Walker = 900431;
    private const uint Raft = 900432;
    private const uint Fall = 900433;
    private const long One = FixedMath.One;

    private readonly uint _fall = GameConfig.Instance.DropHoleFuncSeqResId;
    private readonly BattleFixture _battle = new(Draw("..........", "..^...%...", "...##.....", "...##.....", "..........", ".ooooo....", ".ooooo....", ".........."));

    public TerrainHandlerTests()
    {
        GameConfig.Instance.DropHoleFuncSeqResId = Fall;
        Save(Fall, new FunctionSeqRes { ResId = Fall, Clips = [Clip<FcNote>(new FcNoteMeta { Name = "The fall" })] });
        FcNote.Notes.Clear();

        // Nothing else may push it.
        var body = Round(PhysicsLayer.Unit);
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

    public void Dispose()
    {
        GameConfig.Instance.DropHoleFuncSeqResId = _fall;
        _battle.Dispose();
    }

    [Theory]
    [InlineData(3.2, 5.5, 2.75, 5.5)]
    [InlineData(4.5, 1.2, 4.5, 0.75)]
    public void Nobody_stays_in_a_wall_or_over_a_hole(double x, double y, double outX, double outY)
    {
        var walker = Put(Walker, x, y);
        _battle.Run(3);
        AssertAt(outX, outY, walker);
    }

    [Fact]
    public void A_belt_carries_one_unit_a_second()
    {
        var walker = Put(Walker, 2.5, 6.1);
        _battle.Run(10);
        AssertAt(2.5, 6.5, walker);
    }

    [Fact]
    public void Who_stands_in_a_bush_opens_it_for_his_camp()
    {
        Put(Walker, 6.5, 6.5);
        _battle.Run(1);
        var bush = _battle.Map.GetGrid(6, 6);
        Assert.Equal((true, false), (bush.IsVisable(1), bush.IsVisable(2)));
    }

    [Fact]
    public void A_raft_carries_over_a_hole_until_it_is_gone()
    {
        Define(Raft, Com<ComTransform2D>(), Com<ComPhysics2D>(Round(PhysicsLayer.Ground, radius: One)));
        var raft = Put(Raft, 3, 2);
        var walker = Put(Walker, 3.5, 1.9);
        _battle.Run(10);
        AssertAt(3.5, 1.9, walker);
        Assert.Same(raft.Physics2D!.MainCollider, walker.TerrainHandler!.CurrentGround);

        raft.DestroySelf();
        _battle.Run(2);
        AssertAt(3.5, 0.75, walker);
    }

    [Fact]
    public void Who_lands_over_a_hole_falls()
    {
        Put(Walker, 8.5, 6.5).TerrainHandler!.ProcessDrop(null, 1);
        Assert.Empty(FcNote.Notes);
        Put(Walker, 3.5, 1.5).TerrainHandler!.ProcessDrop(null, 1);
        Assert.Equal(["The fall starts"], FcNote.Notes);
    }

    [Fact]
    public void What_is_foreseen_changes_nothing()
    {
        var walker = Put(Walker, 8.5, 6.5);
        _battle.Run(5);
        Assert.Equal(new Vector2d(2_750_000, 5_500_000), walker.TerrainHandler!.ComputePos(new Vector2d(3_200_000, 5_500_000)));
        AssertAt(8.5, 6.5, walker);
    }

    private Entity Put(uint kind, double x, double y) => _battle.Create(kind, (long)(x * One), (long)(y * One));

    private static void AssertAt(double x, double y, Entity entity) =>
        Assert.Equal(new Vector2d((long)(x * One), (long)(y * One)), entity.Transform2D.Pos);
}
