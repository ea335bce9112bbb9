/*
 * Tests the basic movement orders of ComMovement on an entity without physics. An order such as
 * MoveDirection only sets the mode, and the position changes while frames run; ApplyWind is
 * different and moves the entity at once. The tests run a few frames and compare positions with
 * exact multiples of Step.
 */
namespace Skirmish.Battle.Tests;

public sealed class ComMovementTests : BattleFixture
{
    private const uint Walker = 900031;
    private const long One = FixedMath.One;

    // A speed of 5 units per second is 0.2 per frame.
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
    public void MoveDirection_moves_the_entity_until_the_direction_is_zero()
    {
        // The length of the direction does not matter: ten frames give 2 units, not 6.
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
    public void MoveToPosition_stops_exactly_at_the_position()
    {
        // The target is two and a half steps away, so the third frame moves only 0.1 instead of
        // overshooting.
        _move.MoveToPosition(new Vector2d(Step * 5 / 2, 0));
        Run(2);
        Assert.Equal(2 * Step, _entity.Transform2D.Pos.x);
        Assert.True(_move.IsMoving);

        Run(1);
        Assert.Equal(Step * 5 / 2, _entity.Transform2D.Pos.x);
        Assert.Equal(MoveMode.None, _move.MoveMode);
    }

    [Fact]
    public void MoveToTarget_follows_an_entity_until_that_is_destroyed()
    {
        var target = Create(Walker, Step / 2);
        _move.MoveToTarget(target);
        // The entity reaches the target at 0.1 in this frame but keeps following. After the target
        // has jumped away, the next frame adds a full step, which gives 0.3.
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
    public void PauseMove_keeps_the_movement_order_and_ForbidMove_cancels_it(EntityAbnormityType state, MoveMode expected)
    {
        _move.MoveDirection(Vector2d.Right);
        _entity.Abnormity.Add(state);
        Run(1);

        // Both states stop the entity. They differ only in the mode that is left, and so in
        // whether it can walk on later.
        Assert.Equal(Vector2d.Zero, _entity.Transform2D.Pos);
        Assert.Equal(expected, _move.MoveMode);
    }

    [Fact]
    public void Wind_only_pushes_above_a_minimum_speed()
    {
        _move.ApplyWind(Vector2d.Right, 9 * One);
        Assert.Equal(0, _entity.Transform2D.Pos.x);

        // A strength of 10 moves the entity by 0.04, which is 1 unit per second for one frame.
        _move.ApplyWind(Vector2d.Right, 10 * One);
        Assert.Equal(One / 25, _entity.Transform2D.Pos.x);
    }
}
