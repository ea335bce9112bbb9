/*
 * Tests objects that write to the cells of the map, such as marks, ground, terrain and bushes, and
 * objects that act on units standing in a place. A test creates an object through the fixture,
 * reads the cells with Map.GetGrid or the logged names, then moves, disables or destroys the
 * object and reads again. Disabling must show at once, while moves and destruction are followed by
 * a frame before the cells are read. Cell (10, 10) has its centre at (10.5, 10.5), so whole
 * coordinates lie on corners between cells.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Objects that change the cells under them, or affect the entities on these cells.</summary>
public sealed class GridObjectTests : MapObjectFixture
{
    private const uint Hedge = 900760;

    /// <summary>
    /// The point (11, 11) is the corner shared by four cells. A margin of One adds a ring around
    /// them, which makes 4 x 4 = 16 cells.
    /// </summary>
    [Theory]
    [InlineData(GridMarkType.Block, 0, "10,10 10,11 11,10 11,11")]
    [InlineData(GridMarkType.InvalidPath, 0, "10,10 10,11 11,10 11,11")]
    [InlineData(GridMarkType.Dangerous, One, "9,9 9,10 9,11 9,12 10,9 10,10 10,11 10,12 11,9 11,10 11,11 11,12 12,9 12,10 12,11 12,12")]
    public void ComGridMark_marks_the_cells_under_its_entity_and_removes_the_marks_with_it(GridMarkType type, long margin, string cells)
    {
        var before = GetMarkedCells();
        var mapObject = CreateObject<ComGridMark>(new ResMetaGridMark { Type = type, Ext = margin }, x: 11, y: 11);
        // The scan covers the whole range, so this also requires that no cell in it was marked
        // before.
        Assert.Equal(cells, GetMarkedCells());

        MoveTo(mapObject, 20, 11);
        Run(1);
        Assert.Equal(cells.Split(' ').Length, GetMarkedCells().Split(' ').Length);
        Assert.DoesNotContain("10,10", GetMarkedCells());

        // Marks depend on the physics component too: disabling it must take them away, and
        // enabling it must bring them back, without a frame.
        mapObject.Physics2D!.AddDisable();
        Assert.Equal(before, GetMarkedCells());
        mapObject.Physics2D.RemoveDisable();
        Assert.NotEqual(before, GetMarkedCells());
        mapObject.DestroySelf();
        Run(1);
        Assert.Equal(before, GetMarkedCells());

        // Block and InvalidPath show up through CanPath, Dangerous through its counter. The scan
        // goes through y within x, and the expected strings need that order.
        string GetMarkedCells() => string.Join(' ', from x in Enumerable.Range(1, 28) from y in Enumerable.Range(1, 18)
            let grid = Map.GetGrid(x, y)
            where !grid.CanPath || grid.DangerousCnt > 0
            select $"{x},{y}");
    }

    [Fact]
    public void ComGridMark_can_add_ground_over_a_hole()
    {
        var cell = Map.GetGrid(10, 10);
        cell.AddMask(PhysicsLayer.Hole);
        var bridge = CreateObject<ComGridMark>(new ResMetaGridMark { Type = GridMarkType.Ground }, x: 10.5, y: 10.5);
        Assert.True(cell.HasGround);
        // The ground must go at once, leaving the hole open again.
        bridge.Enabled = false;
        Assert.False(cell.HasGround);
    }

    [Fact]
    public void A_cell_belongs_to_the_last_terrain_entity_that_covers_it()
    {
        var first = CreateObject<ComTerrain>(x: 11, y: 11);
        var second = CreateObject<ComTerrain>(x: 11, y: 11);
        Assert.Equal((null, second), (Map.GetGrid(11, 11).TerrainEntity, Map.GetGrid(10, 10).TerrainEntity));
        // The first entity no longer owns the cell, so its end must not clear the claim of the
        // second.
        first.DestroySelf();
        Run(1);
        Assert.Equal(second, Map.GetGrid(10, 10).TerrainEntity);
        second.DestroySelf();
        Run(1);
        Assert.Null(Map.GetGrid(10, 10).TerrainEntity);
    }

    [Fact]
    public void ComTerrainGroup_only_covers_free_cells_and_its_bushes_share_a_hidden_layer()
    {
        Save(Hedge, new TerrainDefine { ResId = Hedge, Type = TerrainType.Bush });
        // Three by two cells around (10.5, 10) are x 9 to 11 and y 9 to 10.
        var field = CreateObject<ComTerrainGroup>(new ResTerrainGroup { Id = Hedge, CountX = 3, CountY = 2 }, x: 10.5, y: 10);
        // This row would cover x 11 to 13, but (11, 9) is taken, so it gets 12 and 13.
        CreateObject<ComTerrainGroup>(new ResTerrainGroup { Id = Hedge, CountX = 3, CountY = 1 }, x: 12.5, y: 9.5);

        // The list starts at x = 8, so layers[3] is x = 11, the last cell of the field, and
        // layers[4] is x = 12, the first of the other group.
        var layers = Enumerable.Range(8, 7).Select(x => Map.GetGrid(x, 9).HiddenLayer).ToList();
        Assert.Equal([false, true, true, true, true, true, false], layers.Select(layer => layer != null));
        Assert.Same(Map.GetGrid(9, 10).HiddenLayer, layers[3]);
        Assert.NotSame(layers[3], layers[4]);

        field.DestroySelf();
        Run(1);
        // The second group does not spread into (11, 9) when that cell becomes free.
        Assert.Equal((null, false, true), (Map.GetGrid(9, 9).HiddenLayer, Map.GetGrid(11, 9).CanHide, Map.GetGrid(12, 9).CanHide));
    }

    [Fact]
    public void A_platform_moves_the_units_on_it_except_static_ones()
    {
        var platform = CreateObject<ComPlatform>();
        var staticUnit = CreateUnit(5.1);
        staticUnit.Physics2D!.MainCollider.Flag |= ColliderFlag.Static;
        var unitBeside = CreateUnit(5.9);
        // These frames let the platform find out who stands on it before it moves.
        Run(2);
        // The vector is an offset, not a destination: the character goes from (5, 5) to (8, 6).
        platform.Transform2D.ChangePosition(new Vector2d(3 * One, One), TransformType.Move, null);
        Assert.Equal(((8, 6), (5.1, 5), (5.9, 5)), (GetPos(Character), GetPos(staticUnit), GetPos(unitBeside)));
    }

    [Fact]
    public void ComGridArea_runs_functions_on_units_in_its_cell()
    {
        var area = CreateObject<ComGridArea>(new ResGridArea
        {
            Mask = PhysicsLayer.Unit,
            EnterFunc = LogCall("in"),
            StayFunc = LogCall("stay"),
            StayFuncIntervalMs = 80,
            ExitFunc = LogCall("out"),
        }, x: 5.9, y: 5.2, camp: 2);
        // The area moves from (5.9, 5.2) to the centre of its cell. The unit at 6.1 is in the next
        // cell and adds nothing to the log.
        Assert.Equal((5.5, 5.5), GetPos(area));
        CreateUnit(6.1);
        Run(5);
        Assert.Equal("in stay stay", LoggedNames);

        Character.Abnormity.Add(EntityAbnormityType.IgnoreCollision);
        Run(2);
        Assert.Equal("out", LoggedNames);

        Character.Abnormity.Remove(EntityAbnormityType.IgnoreCollision);
        Run(1);
        area.Enabled = false;
        // Whether a "stay" falls between the two depends on the interval, so it is removed before
        // comparing. Disabling must log "out" without a frame.
        Assert.Equal("in out", LoggedNames.Replace("stay ", ""));
    }

    [Fact]
    public void The_functions_of_a_ComGridArea_can_destroy_it()
    {
        // The area is destroyed first and the name logged second. Both units get their "out"
        // during the destruction, then the rest of this list still logs "in", and the other unit's
        // enter functions do not run.
        FunctionRes[] enter = [Fn<FnDestroy>(new FnDestroyMeta()), .. LogCall("in")];
        var meta = new ResGridArea { Mask = PhysicsLayer.Unit, EnterFunc = enter, ExitFunc = LogCall("out") };
        CreateUnit(5.3);
        Run(1);
        CreateObject<ComGridArea>(meta, camp: 2);
        Run(2);
        Assert.Equal(("out out in", 0), (LoggedNames, FindAll(MapObject).Length));
    }
}
