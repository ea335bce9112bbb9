/*
 * Tests the longer movement orders of ComMovement, which work through a MoveAction over many
 * frames. A test gives an order, lets RunWhileActive run frames until MoveAction is null or a
 * limit is reached, and then checks where the entity stands. Patrolling and random movement are
 * watched for a fixed number of frames instead. The walker starts at (5, 5) and covers 0.2 units
 * per frame.
 */
namespace Skirmish.Battle.Tests;

public sealed class MoveActionTests : BattleFixture
{
    private const uint Walker = 900051;
    private const uint Ball = 900052;
    private const long One = FixedMath.One;

    private readonly Entity _entity;
    private readonly ComMovement _move;

    public MoveActionTests()
    {
        Define(Walker, Com<ComTransform2D>(), Com<ComPhysics2D>(Body()), Com<ComMovement>(new ResMetaMovement { Speed = 5 * One }));
        Define(Ball, Com<ComTransform2D>(), Com<ComPhysics2D>(Body()));
        _entity = Create(Walker, 5 * One, 5 * One);
        _move = (ComMovement)_entity.Movable!;
    }

    private Vector2d Pos => _entity.Transform2D.Pos;

    [Fact]
    public void PathFindingToTarget_stops_at_the_given_distance_and_reuses_its_action_for_a_new_target()
    {
        var target = Create(Ball, 12 * One, 9 * One);
        _move.PathFindingToTarget(target, One, 500, 500, false);
        var action = _move.MoveAction;
        RunWhileActive(100);
        Assert.InRange(Pos.Distance(target.Transform2D.Pos), 800_000, One);

        // Two orders follow each other without a frame between them. The second must win: stopping
        // at (5, 5) would leave the entity 1 unit from the new target, beyond the allowed half
        // unit.
        _move.PathFindingToTarget(new Vector2d(5 * One, 5 * One), 0, 500, false);
        _move.PathFindingToTarget(new Vector2d(5 * One, 6 * One), One / 2, 500, false);
        Assert.Same(action, _move.MoveAction);
        RunWhileActive(100);
        Assert.InRange(Pos.Distance(new Vector2d(5 * One, 6 * One)), 0, One / 2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void GridPathMove_stops_at_the_last_node_or_repeats_the_path(bool loop)
    {
        // Nodes are grid cells and the entity walks to their centres, so the last node (10, 10)
        // means the point (10.5, 10.5). The path is about 10 units long and needs some 50 of the
        // 100 frames.
        var path = new GridPathInfo { Loop = loop, NodeList = [new(5, 5), new(10, 5), new(10, 10)] };
        _move.GridPathMove(path, One / 2, One, false);
        RunWhileActive(100);
        Assert.Equal(loop, _move.MoveAction != null);
        if (loop)
            return;

        Assert.InRange(Pos.Distance(new Vector2d(10_500_000, 10_500_000)), 0, One / 2);
    }

    [Fact]
    public void PathMove_stops_at_the_last_point()
    {
        var end = new Vector2d(9 * One, 9 * One);
        _move.PathMove(new PathInfo { NodeList = [new(3 * One, 3 * One), new(8 * One, 5 * One), end] }, One / 4, One, false);
        RunWhileActive(100);
        Assert.InRange(Pos.Distance(end), 0, One / 4);
    }

    [Fact]
    public void PatrolAround_walks_around_in_a_ring()
    {
        var center = new Vector2d(10 * One, 10 * One);
        _move.PatrolAround(center, 4 * One, 2 * One, 500, false);
        // The start is about 7 units from the centre, so the entity first needs time to reach the
        // ring.
        Run(100);
        var angles = new HashSet<long>();
        for (var i = 0; i < 400; i++)
        {
            Run(1);
            Assert.InRange(Pos.Distance(center), One / 2, 5 * One);
            // The division drops the fraction, so small changes of the angle do not add new
            // values.
            angles.Add((Pos - center).ToAngle() / One);
        }

        Assert.True(angles.Count > 3, "The entity stayed on one side.");
    }

    [Fact]
    public void RandomMove_alternates_between_walking_and_resting_within_the_map()
    {
        _move.RandomMove(One, 20, 40, 10, 20, false);
        var resting = 0;
        var start = Pos;
        for (var i = 0; i < 1000; i++)
        {
            Run(1);
            resting += _move.IsMoving ? 0 : 1;
            Assert.InRange(Pos.x, 0, 30 * One);
            Assert.InRange(Pos.y, 0, 20 * One);
        }

        // Walks last 20 to 40 and rests 10 to 20, so resting takes between 10/50 and 20/40 of the
        // time: 200 to 500 of 1000 frames.
        Assert.InRange(resting, 200, 500);
        Assert.NotEqual(start, Pos);
    }

    [Fact]
    public void MoveObjToTarget_pushes_an_object_to_its_target()
    {
        var ball = Create(Ball, 6_500_000, 5 * One);
        var goal = Create(Walker, 2 * One, 9 * One);
        // With its collider on, the goal itself could keep the ball away.
        goal.Physics2D!.MainCollider.IsEnable = false;
        // The walker stands left of the ball and the goal is further left, so it has to get round
        // the ball before it can push.
        _move.MoveObjToTarget(ball, goal, One, 200, 200, false);
        RunWhileActive(1500);
        Assert.InRange(ball.Transform2D.Pos.Distance(goal.Transform2D.Pos), 0, One);
    }

    private static ResMetaPhysics2D Body()
    {
        var body = new ResMetaPhysics2D { CMask = PhysicsLayer.Unit, TargetCMask = PhysicsLayer.Unit };
        body.Def.SetType((int)ShapeType.Circle);
        return body;
    }

    /// <summary>
    /// Reaching the limit is not a failure here; the assertions of the caller decide.
    /// </summary>
    private void RunWhileActive(int maxFrames)
    {
        for (var i = 0; i < maxFrames && _move.MoveAction != null; i++)
            Run(1);
    }
}
