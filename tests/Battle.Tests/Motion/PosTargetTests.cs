/*
 * Checks when PosTarget asks for a new path, seen from the origin: a target at 10 may move by 0.9
 * but not by 1.2.
 */
namespace Skirmish.Battle.Tests;

public class PosTargetTests
{
    [Theory]
    [InlineData(10, 10_900_000, false)]
    [InlineData(10, 11_200_000, true)]
    [InlineData(0, 100_000, true)]
    public void A_new_path_is_needed_if_the_target_has_moved_by_more_than_a_tenth_of_the_distance(int oldUnits, long newPos, bool isNeeded)
    {
        var target = new PosTarget();
        target.Set(new Vector2d(oldUnits * FixedMath.One, 0));
        Assert.Equal(isNeeded, target.CheckNeedRepath(new Vector2d(newPos, 0), Vector2d.Zero));
    }
}
