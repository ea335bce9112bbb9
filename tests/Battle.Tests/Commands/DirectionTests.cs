/*
 * Checks how directions and aims are packed into integers for commands, and what is lost on the
 * way back. A plain direction keeps only its angle, while an aim also keeps its length, limited to
 * 1.
 */
namespace Skirmish.Battle.Tests;

public class DirectionTests
{
    private const long One = FixedMath.One;

    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(One, 0, 1, 0)]
    [InlineData(0, 5 * One, 901, FixedMath.PiOver2)]
    [InlineData(One, -500, 3601, 0)]
    public void A_direction_is_packed_as_one_of_3600_angles_or_0_for_none(long x, long y, uint packed, long angle)
    {
        // Angles are stored plus one, because 0 means no direction: 90 degrees are step 900,
        // packed as 901. An angle just below zero rounds up to a full turn, 3601, and unpacks like
        // 1.
        Assert.Equal(packed, FrameCommandHelper.PackDir(new(x, y), 3600));

        var unpacked = FrameCommandHelper.UnpackDir(packed, 3600);
        Assert.Equal(packed == 0 ? Vector2d.Zero : Vector2d.CreateRotation(angle).Normalized, unpacked.Normalized);
    }

    [Theory]
    [InlineData(One, 0, One)]
    [InlineData(3 * One, 0, One)]
    [InlineData(One / 2, 0, 499_000)]
    [InlineData(One / 200, 0, 0)]
    [InlineData(0, 0, 0)]
    public void A_packed_aim_keeps_its_length_up_to_1(long x, long y, long length)
    {
        var packed = FrameCommandHelper.PackDirAxis(new(x, y), 10000, 10000);
        Assert.Equal(length, FrameCommandHelper.UnpackDirAxis(packed, 10000, 10000).Magnitude());
    }

    /// <summary>
    /// The value is 429,496 * 10,000, so its upper part is far above 10,000 and its lower part is
    /// 0.
    /// </summary>
    [Fact]
    public void Packed_lengths_above_the_maximum_are_limited_to_1() =>
        Assert.Equal(One, FrameCommandHelper.UnpackDirAxis(uint.MaxValue / 10000 * 10000, 10000, 10000).Magnitude());
}
