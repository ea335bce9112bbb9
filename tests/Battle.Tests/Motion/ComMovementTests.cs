namespace Skirmish.Battle.Tests;

public sealed class ComMovementTests : BattleFixture
{
    private const uint Walker = 900031;
    private const long One = FixedMath.One;

    // 5 units a second are 0.2 in a frame.
    private const long Step = 200_000;

    private readonly Entity _entity;
    private readonly ComMovement _move;

    public ComMovementTests()
    {
        Define(Walker, Com<ComTransform2D>(), Com<ComMovement>(new ResMetaMovement { Speed = 5 * One }));
        _entity = Create(Walker);
        _move = (ComMovement)_entity.Movable!;
    }

    [Fact]
    public void It_walks_in_a_direction_until_told_to_stop()
    {
        _move.MoveDirection(new Vector2d(0, 3 * One));
        Run(10);
        Assert.Equal(new Vector2d(0, 10 * Step), _entity.Transform2D.Pos);
        Assert.Equal(FixedMath.PiOver2, _entity.Transform2D.Angle);

        _move.MoveDirection(Vector2d.Zero);
        Run(1);
        Assert.Equal(new Vector2d(0, 10 * Step), _entity.Transform2D.Pos);
        Assert.False(_move.IsMoving);
    }

    [Fact]
    public void It_arrives_exactly_and_stands()
    {
        _move.MoveToPosition(new Vector2d(Step * 5 / 2, 0));
        Run(2);
        Assert.Equal(2 * Step, _entity.Transform2D.Pos.x);
        Assert.True(_move.IsMoving);

        Run(1);
        Assert.Equal(Step * 5 / 2, _entity.Transform2D.Pos.x);
        Assert.Equal(MoveMode.None, _move.MoveMode);
    }

    [Fact]
    public void It_follows_an_entity_until_that_is_gone()
    {
        var target = Create(Walker, Step / 2);
        _move.MoveToTarget(target);
        Run(1);
        target.Transform2D.Pos = new Vector2d(10 * One, 0);
        Run(1);
        Assert.Equal(Step / 2 + Step, _entity.Transform2D.Pos.x);

        target.DestroySelf();
        Run(2);
        Assert.Equal(MoveMode.None, _move.MoveMode);
    }

    [Theory]
    [InlineData(EntityAbnormityType.PauseMove, MoveMode.Direction)]
    [InlineData(EntityAbnormityType.ForbidMove, MoveMode.None)]
    public void A_pause_keeps_the_order_and_a_ban_ends_it(EntityAbnormityType state, MoveMode after)
    {
        _move.MoveDirection(Vector2d.Right);
        _entity.Abnormity.Add(state);
        Run(1);

        Assert.Equal(Vector2d.Zero, _entity.Transform2D.Pos);
        Assert.Equal(after, _move.MoveMode);
    }

    [Fact]
    public void Wind_pushes_from_its_lowest_speed_on()
    {
        _move.ApplyWind(Vector2d.Right, 9 * One);
        Assert.Equal(0, _entity.Transform2D.Pos.x);

        _move.ApplyWind(Vector2d.Right, 10 * One);
        Assert.Equal(One / 25, _entity.Transform2D.Pos.x);
    }
}
