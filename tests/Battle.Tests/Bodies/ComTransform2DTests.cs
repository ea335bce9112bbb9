namespace Skirmish.Battle.Tests;

public sealed class ComTransform2DTests : BattleFixture
{
    private const uint Kind = 900011;
    private const long One = FixedMath.One;

    private readonly ComTransform2D _transform;
    private readonly List<(Vector2d Step, TransformType Type)> _steps = [];

    public ComTransform2DTests()
    {
        Define(Kind, Com<ComTransform2D>(new ResMetaTransform2D { Scale = 2 * One, Height = One }));
        _transform = Create(Kind).Transform2D;
        _transform.PosChangeDelg += (_, step, type, _) => _steps.Add((step, type));
    }

    [Fact]
    public void Steps_of_a_frame_add_up_to_its_movement()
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
    public void A_warp_counts_as_no_movement_even_to_the_same_place()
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
    public void Angles_are_kept_within_one_turn(long angle, long kept, int changes)
    {
        var heard = 0;
        _transform.AngleChangeDelg += (_, _) => heard++;
        _transform.Angle = angle;
        _transform.Angle = angle;

        Assert.Equal((kept, changes), (_transform.Angle, heard));
        Assert.Equal(Vector2d.CreateRotation(kept), _transform.Direction);
    }

    [Fact]
    public void The_version_tells_of_every_change()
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
