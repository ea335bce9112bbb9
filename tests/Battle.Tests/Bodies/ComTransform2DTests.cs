namespace Skirmish.Battle.Tests;

public sealed class ComTransform2DTests : BattleFixture
{
    private const uint EntityId = 900011;
    private const long One = FixedMath.One;

    private readonly ComTransform2D _transform;
    private readonly List<(Vector2d Step, TransformType Type)> _steps = [];

    public ComTransform2DTests()
    {
        Define(EntityId, Com<ComTransform2D>(new ResMetaTransform2D { Scale = 2 * One, Height = One }));
        _transform = Create(EntityId).Transform2D;
        _transform.PosChangeDelg += (_, step, type, _) => _steps.Add((step, type));
    }

    [Fact]
    public void The_movement_of_a_frame_is_the_sum_of_its_steps()
    {
        _transform.ChangePosition(new Vector2d(One, 0), TransformType.Move, null);
        _transform.ChangePosition(new Vector2d(One, 0), TransformType.Effect, null);
        Run(1);
        Assert.Equal(new Vector2d(2 * One, 0), _transform.LastFrameMove);
        Assert.Equal(new Vector2d(50 * One, 0), _transform.LastFrameVelocity);

        Run(1);
        Assert.Equal(Vector2d.Zero, _transform.LastFrameMove);
    }

    [Fact]
    public void A_teleport_resets_the_movement_of_the_frame_even_if_the_position_stays_the_same()
    {
        _transform.ChangePosition(new Vector2d(One, 0), TransformType.Move, null);
        _transform.Pos = _transform.Pos;
        Run(1);

        Assert.Equal(Vector2d.Zero, _transform.LastFrameMove);
        Assert.Equal([(new Vector2d(One, 0), TransformType.Move)], _steps);
    }

    [Theory]
    [InlineData(-FixedMath.PiOver2, 3 * FixedMath.PiOver2, 1)]
    [InlineData(FixedMath.TwoPi, 0, 0)]
    [InlineData(FixedMath.TwoPi + 5, 5, 1)]
    public void Angles_are_normalized_to_one_turn(long angle, long normalized, int changes)
    {
        var eventCount = 0;
        _transform.AngleChangeDelg += (_, _) => eventCount++;
        _transform.Angle = angle;
        _transform.Angle = angle;

        Assert.Equal((normalized, changes), (_transform.Angle, eventCount));
        Assert.Equal(Vector2d.CreateRotation(normalized), _transform.Direction);
    }

    [Fact]
    public void The_version_changes_with_position_angle_height_and_scale()
    {
        var versions = new HashSet<uint> { _transform.Version };
        _transform.Pos = Vector2d.One;
        Assert.True(versions.Add(_transform.Version));
        _transform.Angle = 1;
        Assert.True(versions.Add(_transform.Version));
        _transform.HeightPos = 1;
        Assert.True(versions.Add(_transform.Version));
        _transform.Entity.Attr.ChangeAttr(AttrType.Scale, AttrParam.AddRatio1, One, null, false);
        Assert.True(versions.Add(_transform.Version));
        Assert.Equal((2 * One, 4 * One), (_transform.RelativeScale, _transform.Height));
    }
}
