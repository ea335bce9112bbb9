/*
 * Tests things that change the cells below them and things that act on whoever stands there. The
 * cells hold the shared state: several things can write to the same one, so the tests check who
 * wins and what is left when one of them moves, is disabled or ends. Notes show the order in which
 * enter, stay and exit functions ran, and reading them empties them. Frames are placed on purpose,
 * since disabling must work at once while contact and destruction are checked after a Run.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Things that change the cells they stand on, or work on whoever is there.</summary>
public sealed class GroundTests : ThingFixture
{
    private const uint Hedge = 900760;

    /// <summary>
    /// A thing at (11, 11) stands on the corner of cells 10 and 11 in both directions, hence four
    /// cells. The margin of One widens 10 to 11 into 9 to 12.
    /// </summary>
    [Theory]
    [InlineData(GridMarkType.Block, 0, "10,10 10,11 11,10 11,11")]
    [InlineData(GridMarkType.InvalidPath, 0, "10,10 10,11 11,10 11,11")]
    [InlineData(GridMarkType.Dangerous, One, "9,9 9,10 9,11 9,12 10,9 10,10 10,11 10,12 11,9 11,10 11,11 11,12 12,9 12,10 12,11 12,12")]
    public void A_mark_lies_on_the_cells_under_the_thing_and_goes_with_it(GridMarkType type, long margin, string cells)
    {
        var before = Marked();
        var thing = Put<ComGridMark>(new ResMetaGridMark { Type = type, Ext = margin }, x: 11, y: 11);
        Assert.Equal(cells, Marked());

        // The old marks must go when the new ones come: the number of cells stays the same and
        // (10, 10) is no longer among them.
        Move(thing, 20, 11);
        Run(1);
        Assert.Equal(cells.Split(' ').Length, Marked().Split(' ').Length);
        Assert.DoesNotContain("10,10", Marked());

        // Without its physics component the thing leaves no marks, though it still exists and gets
        // them back on RemoveDisable.
        thing.Physics2D!.AddDisable();
        Assert.Equal(before, Marked());
        thing.Physics2D.RemoveDisable();
        Assert.NotEqual(before, Marked());
        thing.DestroySelf();
        Run(1);
        Assert.Equal(before, Marked());

        string Marked() => string.Join(' ', from x in Enumerable.Range(1, 28) from y in Enumerable.Range(1, 18)
            let grid = Map.GetGrid(x, y)
            where !grid.CanPath || grid.DangerousCnt > 0
            select $"{x},{y}");
    }

    [Fact]
    public void Ground_under_a_thing_bridges_a_hole()
    {
        var cell = Map.GetGrid(10, 10);
        // The hole is made first, so that HasGround can come from nothing but the bridge.
        cell.AddMask(PhysicsLayer.Hole);
        var bridge = Put<ComGridMark>(new ResMetaGridMark { Type = GridMarkType.Ground }, x: 10.5, y: 10.5);
        Assert.True(cell.HasGround);
        bridge.Enabled = false;
        Assert.False(cell.HasGround);
    }

    [Fact]
    public void A_terrain_thing_claims_its_cells_until_another_one_does()
    {
        var first = Put<ComTerrain>(x: 11, y: 11);
        var second = Put<ComTerrain>(x: 11, y: 11);
        // Both things stand on the corner (11, 11), yet that cell stays free. The cell (10, 10)
        // goes to the one that came last.
        Assert.Equal((null, second), (Map.GetGrid(11, 11).TerrainEntity, Map.GetGrid(10, 10).TerrainEntity));
        first.DestroySelf();
        Run(1);
        Assert.Equal(second, Map.GetGrid(10, 10).TerrainEntity);
        second.DestroySelf();
        Run(1);
        Assert.Null(Map.GetGrid(10, 10).TerrainEntity);
    }

    [Fact]
    public void A_field_of_bushes_grows_where_there_is_room_and_hides_together()
    {
        // The groups refer to the bush by its id, so it has to be saved before they are created.
        Save(Hedge, new TerrainDefine { ResId = Hedge, Type = TerrainType.Bush });
        var field = Put<ComTerrainGroup>(new ResTerrainGroup { Id = Hedge, CountX = 3, CountY = 2 }, x: 10.5, y: 10);
        // The wish is for x 11 to 13 at y = 9. The field already holds 11, so two bushes grow, at
        // 12 and 13.
        Put<ComTerrainGroup>(new ResTerrainGroup { Id = Hedge, CountX = 3, CountY = 1 }, x: 12.5, y: 9.5);

        var layers = Enumerable.Range(8, 7).Select(x => Map.GetGrid(x, 9).HiddenLayer).ToList();
        Assert.Equal([false, true, true, true, true, true, false], layers.Select(layer => layer != null));
        // One group shares one layer across its rows, here (9, 10) and (11, 9). The neighbouring
        // group has another, although their cells touch.
        Assert.Same(Map.GetGrid(9, 10).HiddenLayer, layers[3]);
        Assert.NotSame(layers[3], layers[4]);

        field.DestroySelf();
        Run(1);
        // The cell at 11 is free again but stays bare, and the other group keeps its bushes.
        Assert.Equal((null, false, true), (Map.GetGrid(9, 9).HiddenLayer, Map.GetGrid(11, 9).CanHide, Map.GetGrid(12, 9).CanHide));
    }

    [Fact]
    public void A_platform_takes_along_who_stands_on_it_but_nothing_fixed_and_nobody_beside_it()
    {
        var platform = Put<ComPlatform>();
        var heavy = Stand(5.1);
        // The flag is set before the platform looks for units, so the heavy one stays at 5.1
        // although it is nearer than the neighbour.
        heavy.Physics2D!.MainCollider.Flag |= ColliderFlag.Static;
        var neighbour = Stand(5.9);
        Run(2);
        platform.Transform2D.ChangePosition(new Vector2d(3 * One, One), TransformType.Move, null);
        Assert.Equal(((8, 6), (5.1, 5), (5.9, 5)), (At(Person), At(heavy), At(neighbour)));
    }

    [Fact]
    public void An_area_of_one_cell_works_on_who_stands_in_it()
    {
        var area = Put<ComGridArea>(new ResGridArea
        {
            Mask = PhysicsLayer.Unit, EnterFunc = Note("in"), StayFunc = Note("stay"), StayFuncIntervalMs = 80, ExitFunc = Note("out"),
        }, x: 5.9, y: 5.2, camp: 2);
        Assert.Equal((5.5, 5.5), At(area));
        Stand(6.1);
        // Five frames are 200 ms. The entry and two stays, 80 ms or 2 frames apart, fit into them.
        Run(5);
        Assert.Equal("in stay stay", Noted);

        // Ignoring collisions counts as leaving, although the person does not move.
        Person.Abnormity.Add(EntityAbnormityType.IgnoreCollision);
        Run(2);
        Assert.Equal("out", Noted);

        Person.Abnormity.Remove(EntityAbnormityType.IgnoreCollision);
        Run(1);
        area.Enabled = false;
        // A "stay" may come between entry and end, so it is cut out.
        Assert.Equal("in out", Noted.Replace("stay ", ""));
    }

    [Fact]
    public void Functions_of_a_cell_may_end_it()
    {
        FunctionRes[] enter = [Fn<FnDestroy>(new FnDestroyMeta()), .. Note("in")];
        var end = new ResGridArea { Mask = PhysicsLayer.Unit, EnterFunc = enter, ExitFunc = Note("out") };
        Stand(5.3);
        Run(1);
        Put<ComGridArea>(end, camp: 2);
        Run(2);
        // Ending the area comes first in the enter list, so both units are noted as leaving before
        // the one "in" of the unit that set it off.
        Assert.Equal(("out out in", 0), (Noted, Those(Thing).Length));
    }
}
