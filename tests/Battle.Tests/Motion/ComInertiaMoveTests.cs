/*
 * Tests an object that turns a push into lasting motion. The ball has no damping and a maximum
 * speed of 10 units per second, which is 0.4 per frame; Kick displaces it once, and the tests then
 * read its velocity and position after some frames.
 */
namespace Skirmish.Battle.Tests;

public sealed class ComInertiaMoveTests : BattleFixture
{
    private const uint Ball = 900071;
    private const uint Post = 900072;
    private const long One = FixedMath.One;

    private readonly Entity _ball;

    public ComInertiaMoveTests()
    {
        var move = new ResMetaInertiaMove { MaxSpeed = 10 * One, Damping = 0 };
        Define(Ball, Com<ComTransform2D>(), Com<ComPhysics2D>(Body(0)), Com<ComInertiaMove>(move));
        Define(Post, Com<ComTransform2D>(), Com<ComPhysics2D>(Body(ColliderFlag.Static)));
        _ball = Create(Ball, 10 * One, 10 * One);
    }

    private Vector2d Velocity => _ball.Movable!.Velocity;

    [Fact]
    public void A_kicked_object_keeps_moving_at_the_maximum_speed()
    {
        // A jump of 2 units in one frame would be 50 units per second, so the limit applies. The
        // ball continues from 12 and gains up to 2 units in five frames.
        Kick(2 * One);
        Run(5);
        Assert.Equal(new Vector2d(10 * One, 0), Velocity);
        Assert.InRange(_ball.Transform2D.Pos.x, 13 * One, 14 * One);
    }

    [Theory]
    [InlineData(29)]
    [InlineData(15)]
    public void A_moving_object_bounces_off_the_border_of_the_map_and_obstacles(int x)
    {
        // The post at 16 stops the ball that starts at 14.5, while the one that starts at 28.5
        // meets the border.
        Create(Post, 16 * One, 10 * One);
        _ball.Transform2D.Pos = new Vector2d(x * One - 500_000, 10 * One);
        Run(1);
        // A quarter unit per frame is 6.25 units per second, below the maximum but fast enough for
        // the check after the bounce.
        Kick(One / 4);
        Run(10);
        Assert.True(Velocity.x < -5 * One);
        Assert.True(_ball.Transform2D.Pos.x < x * One - 500_000);
    }

    private static ResMetaPhysics2D Body(ColliderFlag flag)
    {
        var body = new ResMetaPhysics2D { CMask = PhysicsLayer.Unit, TargetCMask = PhysicsLayer.Unit, Flag = flag };
        body.Def.SetType((int)ShapeType.Circle);
        return body;
    }

    private void Kick(long distance) => _ball.Transform2D.ChangePosition(new Vector2d(distance, 0), TransformType.Effect, null);
}
