/*
 * Tests actions that move an entity against its will: knocking it back, throwing it up, circling
 * it and holding it. Play starts an action, advances the battle and updates the action by hand
 * until it reports its end, then stops it. Along the way a callback looks at the victim, and
 * afterwards the tests check that position, height and abnormal states are as expected.
 */
namespace Skirmish.Battle.Tests;

public sealed class GameActionTests : BattleFixture
{
    private const uint EntityId = 900041;
    private const long One = FixedMath.One;

    private readonly Entity _source;
    private readonly Entity _victim;

    public GameActionTests()
    {
        Define(EntityId, Com<ComTransform2D>(new ResMetaTransform2D { Height = One }));
        _source = Create(EntityId);
        _victim = Create(EntityId, One);
    }

    [Theory]
    [InlineData(30, 1, 1_000_000)]
    [InlineData(120, 3, 999_999)]
    public void GaHitBack_distributes_the_movement_evenly_over_its_duration(int timeMs, int frames, long distance)
    {
        // The offset is split over whole frames. In 120 ms there are three, each with 333,333, and
        // the rounding loses one millionth; 30 ms still takes one frame.
        var param = new GaHitBackParam
        {
            Source = _source, Entity = _victim, Offset = new Vector2d(One, 0), TimeMs = timeMs, ForbidOperation = true,
        };

        Assert.Equal(frames, Play(new GaHitBack(), param, () => Assert.False(_victim.Abnormity.CheckCanMove())));
        Assert.Equal(One + distance, _victim.Transform2D.Pos.x);
        Assert.True(_victim.Abnormity.CheckCanMove());
    }

    [Fact]
    public void GaHitFly_throws_an_entity_to_the_given_height_and_distance()
    {
        var maxHeight = 0L;
        var param = new GaHitFlyParam
        {
            Source = _source, Entity = _victim, FlyHeight = One, BackOffset = new Vector2d(2 * One, 0),
        };
        Play(new GaHitFly(), param, () => maxHeight = Math.Max(maxHeight, _victim.Transform2D.HeightPos));

        // The height is only sampled once per frame, so the highest sample may lie below the peak.
        Assert.InRange(maxHeight, 800_000, One);
        Assert.InRange(_victim.Transform2D.Pos.x, 2_700_000, 3_100_000);
        Assert.Equal(0, _victim.Transform2D.HeightPos);
        Assert.Equal(0u, _victim.Abnormity.GetMask());
    }

    [Fact]
    public void GaBlowUp_circles_an_entity_until_its_source_is_destroyed()
    {
        var param = new GaBlowUpParam
        {
            BlowObj = _source, Entity = _victim, SpeedY = One, MaxHeight = One / 2, Radius = 2 * One, AngleSpeed = One,
        };
        var frame = 0;
        Play(new GaBlowUp(), param, () =>
        {
            // Rising at 1 unit per second, the victim reaches the maximum height of 0.5 after
            // about 13 frames, so it is circling by frame 20. The source is at the origin, which
            // makes the magnitude of the position its distance.
            if (++frame == 20)
            {
                Assert.Equal(One / 2, _victim.Transform2D.HeightPos);
                Assert.InRange(_victim.Transform2D.Pos.Magnitude(), 1_990_000, 2_010_000);
                _source.DestroySelf();
            }
        });

        // The victim still has to come down after the source is gone, so the action goes on for
        // some frames.
        Assert.InRange(frame, 22, 40);
        Assert.Equal(0, _victim.Transform2D.HeightPos);
        Assert.Equal(0u, _victim.Abnormity.GetMask());
    }

    [Theory]
    [InlineData(120, 2)]
    [InlineData(40, 0)]
    public void GaFollow_holds_an_entity_at_another_one_for_the_given_time(int timeMs, int frames)
    {
        var heldFrames = 0;
        // Source is the entity that is held and Target the one it is held at, so _victim is the
        // source here.
        var param = new GaFollowParam { Source = _victim, Target = _source, TimeMs = timeMs, Anchor = One / 2 };
        Play(new GaFollow(), param, () => heldFrames += _victim.Transform2D.HeightPos == One / 2 ? 1 : 0);
        Assert.Equal(frames, heldFrames);
    }

    /// <summary>Runs the action until it ends. Returns the number of frames that it took.</summary>
    private int Play(GameAction action, GameActionParam param, Action duringFrame)
    {
        action.Start(Context, param);
        // There is no upper limit, so the action must end by itself or through duringFrame. The
        // callback is not called for the frame in which the action ends.
        for (var frames = 1; ; frames++)
        {
            Run(1);
            if (!action.Update())
            {
                action.Stop();
                return frames;
            }

            duringFrame();
        }
    }
}
