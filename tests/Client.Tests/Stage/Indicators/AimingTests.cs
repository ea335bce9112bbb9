/*
 * Checks two calculations behind the indicators, without a scene: how Fan.Around spreads several
 * strips, and how MoveIndicator.Turn rotates an arrow.
 */
namespace Skirmish.Client.Tests.Indicators;

public sealed class AimingTests
{
    /// <summary>
    /// Each strip reads angle@offset. Three strips over 90 degrees lie 45 apart, and four over a
    /// full circle 90 apart, so the first and last do not coincide.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, "0@0")]
    [InlineData(3, 90, 2, "-45@-1 0@0 45@1")]
    [InlineData(4, 360, 0, "-135@0 -45@0 45@0 135@0")]
    public void Strips_are_distributed_evenly_around_the_circle(int count, float angle, float width, string strips)
    {
        var fan = Fan.Around(count, angle, width);

        Assert.Equal(strips, string.Join(' ', Enumerable.Range(0, count).Select(i => $"{fan.AngleAt(i)}@{fan.OffsetAt(i)}")));
    }

    /// <summary>
    /// From 350 to 10 the short way leads through 0, so 5 degrees give 355. A step beyond the
    /// target stops at it.
    /// </summary>
    [Theory]
    [InlineData(350, 10, 5, 355)]
    [InlineData(355, 10, 20, 10)]
    [InlineData(10, 350, 15, 355)]
    public void An_arrow_rotates_by_the_smaller_angle(float from, float to, float maxDegrees, float expected) =>
        Assert.Equal(expected, MoveIndicator.Turn(from, to, maxDegrees), 0.001f);
}
