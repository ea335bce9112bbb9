/*
 * Checks which cells of a map of 7 by 7 a camp can see. Sources are added to the view field of a
 * camp, either directly as items or through a unit with a view distance, and take effect when the
 * battle runs. GetVisibleCells then lists the visible cells as pairs of digits, x before y.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>What a camp sees in battles without full view.</summary>
public class CampViewFieldTests
{
    private static readonly string[] Rows = [.. Enumerable.Repeat(".......", 7)];

    /// <summary>
    /// The expected cells are those with dx * dx + dy * dy up to the squared radius. For a radius
    /// of 2, the offset (1, 1) gives 2 and is visible, while (2, 1) gives 5 and is not. A negative
    /// radius reveals nothing, not even the cell of the source.
    /// </summary>
    [Theory]
    [InlineData(-1, "")]
    [InlineData(0, "33")]
    [InlineData(1, "33 23 43 32 34")]
    [InlineData(2, "33 23 43 32 34 22 24 42 44 13 53 31 35")]
    public void A_source_reveals_a_circle(int radius, string cells)
    {
        using var battle = new BattleFixture(Draw(Rows), fullView: false);
        var field = battle.Map.GetViewField(3);
        field.AddItem(new CampViewFieldItem { X = 3, Y = 3, Radius = radius });
        // A new source has no effect until the next frame.
        Assert.Empty(GetVisibleCells(field));

        battle.Run(1);
        Assert.Equal(cells.Split(' ', StringSplitOptions.RemoveEmptyEntries).Order(), GetVisibleCells(field));
        Assert.Empty(GetVisibleCells(battle.Map.GetViewField(2)));
    }

    [Fact]
    public void A_cell_becomes_invisible_with_its_last_source()
    {
        using var battle = new BattleFixture(Draw(Rows), fullView: false);
        var field = battle.Map.GetViewField(1);
        // Both circles contain (0, 3), but (0, 4) is covered by the left one alone, so moving that
        // one away separates the two cases.
        var (left, right) = (new CampViewFieldItem { X = 0, Y = 3, Radius = 1 }, new CampViewFieldItem { X = 1, Y = 3, Radius = 1 });
        field.AddItem(left);
        field.AddItem(right);
        battle.Run(5);
        left.X = 6;
        battle.Run(1);

        Assert.True(field.Check(-3, 3));
        // A visible cell has the largest possible frame, one that was just lost has the current
        // frame, and one that was never seen has 0.
        Assert.Equal(int.MaxValue, field.GetInvisibleFrame(0, 3));
        Assert.Equal(battle.Context.FrameSynchr.CurrentFrame, field.GetInvisibleFrame(0, 4));
        Assert.Equal(0, field.GetInvisibleFrame(3, 0));

        field.RemoveItem(left);
        field.RemoveItem(right);
        // Unlike an added source, a removed one takes its cells with it without another frame.
        Assert.Empty(GetVisibleCells(field));
    }

    [Fact]
    public void A_unit_that_changes_its_camp_reveals_cells_for_the_new_one()
    {
        using var battle = new BattleFixture(Draw(Rows), fullView: false);
        Define(
            900111,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)),
            Com<ComGameUnit>(new ResMetaGameUnit { ViewDistance = FixedMath.One }));
        var unit = battle.Create(900111, 3 * FixedMath.One, 3 * FixedMath.One);
        battle.Run(2);
        Assert.NotEmpty(GetVisibleCells(battle.Map.GetViewField(1)));

        // The unit stays in place, so its cells have to move from the field of camp 1 to that of
        // camp 2.
        unit.CampId = 2;
        battle.Run(2);
        Assert.Empty(GetVisibleCells(battle.Map.GetViewField(1)));
        Assert.NotEmpty(GetVisibleCells(battle.Map.GetViewField(2)));
        unit.DestroySelf();
        battle.Run(2);
        Assert.Empty(GetVisibleCells(battle.Map.GetViewField(2)));
    }

    [Fact]
    public void With_full_view_all_cells_are_visible()
    {
        using var battle = new BattleFixture(Draw(Rows));
        // The field has no source and no frame has run, yet even the corner is visible.
        var field = battle.Map.GetViewField(1);
        Assert.True(field.Check(6, 6));
        Assert.Equal(int.MaxValue, field.GetInvisibleFrame(6, 6));
    }

    /// <summary>
    /// Going through x first and then y yields the pairs in ascending order, which matches the
    /// sorted expectation.
    /// </summary>
    private static IEnumerable<string> GetVisibleCells(CampViewField field) =>
        from x in Enumerable.Range(0, 7)
        from y in Enumerable.Range(0, 7)
        where field.Check(x, y)
        select $"{x}{y}";
}
