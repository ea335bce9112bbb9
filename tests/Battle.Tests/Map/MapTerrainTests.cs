/*
 * Covers what terrain does to the cells of a map: collision layers, ground, land ids, bushes,
 * colliders, path neighbours and the maps drawn as pictures. Small maps are drawn with one sign
 * per cell, the top row first, and then read back cell by cell. Colliders and path neighbours are
 * brought up to date while frames run, so those tests call Run between a change and the check. The
 * last tests play configured maps and check who falls off their edges.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>The terrain of the cells, and the properties that result from it.</summary>
public class MapTerrainTests
{
    private const uint Tray = 900200;
    private const uint Bullet = 900201;

    /// <summary>
    /// Layers, terrain count and ground are independent of each other. '_' counts as a terrain but
    /// adds no layer and keeps the ground, a bush has a layer and ground, and '=' blocks walkers
    /// but lacks the BulletBlock layer of '#'.
    /// </summary>
    [Theory]
    [InlineData(".", PhysicsLayer.None, 0, true)]
    [InlineData(" ", PhysicsLayer.Hole, 1, false)]
    [InlineData("_", PhysicsLayer.None, 1, true)]
    [InlineData("#", PhysicsLayer.Block | PhysicsLayer.BulletBlock, 1, false)]
    [InlineData("=", PhysicsLayer.Block, 1, false)]
    [InlineData("%", PhysicsLayer.Bush, 1, true)]
    [InlineData("o", PhysicsLayer.Hole, 1, false)]
    public void The_terrain_of_a_cell_determines_its_layers_and_its_ground(string sign, PhysicsLayer mask, int terrains, bool hasGround)
    {
        using var battle = new BattleFixture(Draw(sign));
        var grid = battle.Map.GetGrid(0, 0);
        Assert.Equal((mask, terrains, hasGround), (grid.Mask, grid.TerrainCnt, grid.HasGround));
    }

    [Fact]
    public void Removing_a_terrain_restores_its_cells()
    {
        using var battle = new BattleFixture(Draw("...", "..."));
        // The mask fills the first two of three cells. Placed at x = 1 and flipped, it fills x = 2
        // and x = 3, and x = 3 is outside of this map, so a single cell changes.
        var def = new TerrainDefine { Type = TerrainType.Block, GridX = 3, FillType = TerrainFillType.Grid, GridMask = 0b011 };
        Assert.True(battle.Map.CheckFillTerrain(def, 0, 1));

        // After the flip, the two cells are on the right. Cells outside of the map are skipped.
        var terrain = battle.Map.AddTerrain(new TerrainConfig { X = 1, Y = 1, Flag = RotateFlipFlag.FlipX }, def);
        Assert.Equal([terrain], battle.Map.Grids.Select(grid => grid.Terrain).OfType<Terrain>());
        Assert.False(battle.Map.GetGrid(2, 1).HasGround);
        // The check uses the definition unflipped: at x = 0 it needs cells 0 and 1, which are
        // free, and at x = 1 it needs cells 1 and 2, of which the latter is taken.
        Assert.True(battle.Map.CheckFillTerrain(def, 0, 1));
        Assert.False(battle.Map.CheckFillTerrain(def, 1, 1));

        battle.Map.RemoveTerrain(terrain);
        // Removing the same terrain again must change nothing; otherwise the terrain count would
        // drop below zero.
        battle.Map.RemoveTerrain(terrain);
        Assert.All(battle.Map.Grids, grid => Assert.Equal((PhysicsLayer.None, 0, true), (grid.Mask, grid.TerrainCnt, grid.HasGround)));
    }

    [Fact]
    public void Connected_ground_has_the_same_land_id()
    {
        using var battle = new BattleFixture(Draw(".  .."));
        // Cells without ground get 0. Land ids tell areas apart but are not consecutive: the
        // second area here has 3, not 2.
        Assert.Equal([1u, 0, 0, 3, 3], battle.Map.Grids.Select(grid => grid.LandId));
    }

    [Fact]
    public void Adjacent_bushes_of_the_same_type_share_a_hidden_layer()
    {
        // The lower right bush has the same type as the left pair but touches it only diagonally,
        // and its upper neighbour is of the other type. It therefore gets a layer of its own,
        // which makes three.
        using var battle = new BattleFixture(Draw("%%&", "..%"));
        var (left, other, below) = (battle.Map.GetGrid(0, 1), battle.Map.GetGrid(2, 1), battle.Map.GetGrid(2, 0));
        Assert.Same(left.HiddenLayer, battle.Map.GetGrid(1, 1).HiddenLayer);
        Assert.Equal(3, new[] { left, other, below }.Select(grid => grid.HiddenLayer).Distinct().Count());
        Assert.Null(battle.Map.GetGrid(0, 0).HiddenLayer);
    }

    [Fact]
    public void A_bush_stays_visible_for_one_frame_after_it_was_revealed()
    {
        using var battle = new BattleFixture(Draw("%"));
        var grid = battle.Map.GetGrid(0, 0);
        var changes = 0;
        grid.HiddenLayer!.ChangedCallback = () => changes++;

        grid.HiddenLayer.ActiveCamp(2);
        Assert.True(grid.IsVisable(2));
        battle.Run(1);
        Assert.True(grid.IsVisable(2));
        Assert.False(grid.IsVisable(1));
        battle.Run(1);
        Assert.False(grid.IsVisable(2));
        // One change comes from the reveal and one from hiding again. The frame in between raises
        // none.
        Assert.Equal(2, changes);
    }

    [Fact]
    public void Each_cell_with_layers_is_covered_by_one_collider_also_after_terrain_was_removed()
    {
        var random = new FastRandom();
        var rows = Enumerable.Range(0, 12).Select(_ => string.Concat(Enumerable.Range(0, 15).Select(_ => ".#=%o"[random.NextInt(5)])));
        using var battle = new BattleFixture(Draw([.. rows]));
        CheckColliders();
        // The query is lazy, so each cell's terrain is read after the earlier removals. The list
        // of cells itself does not change, which is why removing inside the loop works.
        foreach (var terrain in battle.Map.Grids.Select(grid => grid.Terrain).OfType<Terrain>().Where(_ => random.NextInt(2) == 0))
            battle.Map.RemoveTerrain(terrain);

        CheckColliders();

        void CheckColliders()
        {
            battle.Run(1);
            foreach (var grid in battle.Map.Grids)
            {
                var masks = Find(battle, grid.Center).Select(collider => (PhysicsLayer)collider.Mask);
                // A cell without layers must have no collider at all, and any other cell exactly
                // one that carries its full mask. Overlapping or outdated colliders would show up
                // as additional entries.
                Assert.Equal(grid.Mask == 0 ? [] : [grid.Mask], masks);
            }
        }
    }

    /// <summary>
    /// Colliders are rectangles, so the L shape of the second case needs two. In the third case the
    /// layers differ, and the 2 x 2 block and the column beside it stay separate.
    /// </summary>
    [Theory]
    [InlineData(1, "###", "###")]
    [InlineData(2, "#..", "###")]
    [InlineData(2, "##=", "##=")]
    public void Adjacent_cells_with_the_same_layers_share_a_collider(int count, params string[] rows)
    {
        using var battle = new BattleFixture(Draw(rows));
        battle.Run(1);
        Assert.Equal(count, battle.Map.Grids.SelectMany(grid => Find(battle, grid.Center)).Distinct().Count());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bullet_can_destroy_the_terrain_that_it_touches(bool returns)
    {
        using var battle = new BattleFixture(Draw("..#..", "..#..", "..#.."));
        var body = CircleBody(PhysicsLayer.Bullet);
        body.TargetMask = PhysicsLayer.BulletBlock;
        var meta = new ResDirBullet { MaxDistance = 9 * FixedMath.One, Flags = BulletFlag.DestroyTerrain };
        var speed = new ResMetaMovement { Speed = 10 * FixedMath.One };
        Define(Bullet, Com<ComTransform2D>(), Com<ComPhysics2D>(body), Com<ComMovement>(speed),
            returns ? Com<ComBackBullet>(meta) : Com<ComDirBullet>(meta));
        // The bullet starts in the middle of cell (0, 1) and flies to the right, so it meets the
        // wall in the middle row. The cells above and below must survive.
        battle.Create(Bullet, FixedMath.Half, 3 * FixedMath.Half).Bullet!.InitBullet(new() { TargetDirAxis = Vector2d.Right });
        battle.Run(20);
        Assert.Equal([false, true, false], Enumerable.Range(0, 3).Select(y => battle.Map.GetGrid(2, y).HasGround));
    }

    [Fact]
    public void Path_connections_are_updated_for_a_limited_number_of_cells_per_frame()
    {
        using var battle = new BattleFixture();
        battle.Map.AddGridMark(5, 5, 15, 15, GridMarkType.InvalidPath);
        // The mark covers 10 x 10 cells, as the upper bounds are exclusive. Each frame updates 30
        // of them, which gives 100, 70, 40, 10 and 0. The count is taken before the frame runs.
        Assert.Equal([100, 70, 40, 10, 0], Enumerable.Range(0, 5).Select(_ =>
        {
            var outdatedCells = battle.Map.Grids.Count(grid => grid.PathDirty);
            battle.Run(1);
            return outdatedCells;
        }));
        Assert.Null(battle.Map.GetGrid(4, 5).PathNbs[3]);

        battle.Map.RemoveGridMark(5, 5, 15, 15, GridMarkType.InvalidPath);
        // The 100 cells are outdated again, and at 30 per frame four frames are the least that
        // updates them.
        battle.Run(4);
        Assert.Same(battle.Map.GetGrid(5, 5), battle.Map.GetGrid(4, 5).PathNbs[3]);
    }

    [Fact]
    public void Paths_do_not_cut_corners()
    {
        using var battle = new BattleFixture(Draw(".....", ".....", "..#..", ".....", "....."));
        var grid = battle.Map.GetGrid(1, 2);
        // The block is on the right, and column 0 on the left is the outermost one. The cells (2,
        // 1) and (2, 3) are open, but the diagonals to them would pass the corner of the block, so
        // just the two vertical neighbours remain.
        Assert.Equal([1, 5], Enumerable.Range(0, 8).Where(dir => grid.PathNbs[dir] != null));
    }

    [Fact]
    public void Errors_in_a_map_picture_are_reported()
    {
        var picture = new MapPicture { Legend = [new() { Sign = "." }], Rows = ["..", ".?."] };
        Assert.Equal(["a picture needs rows of equal length", "the legend has no '?'"], picture.FindProblems());
    }

    [Fact]
    public void Terrain_is_placed_where_it_is_drawn_and_on_the_rotated_half()
    {
        var map = new MapConfig();
        DrawTrays("TTTTTT", "TTTTTT", "#..TTT", "...TTT").Apply(map);

        var corners = map.TerrainCfgs.Select(terrain => (terrain.Id, terrain.X, terrain.Y));
        // Four drawn rows and the half turn make a map of 6 x 8 cells, with the drawing in the
        // upper half. The '#' in the third row is at (0, 5), and its turned copy at (5 - 0, 7 - 5)
        // = (5, 2). A tray is listed once, by its lower left cell.
        Assert.Equal([(Tray, 0, 0), (Tray, 3, 0), (Tray, 0, 2), (5, 5, 2), (Tray, 3, 4), (5, 0, 5), (Tray, 0, 6), (Tray, 3, 6)], corners);
    }

    /// <summary>
    /// Trays are matched from the bottom up. In the last case the tray at (1, 5) is complete and
    /// uses two cells that the one at (0, 6) needs, so the latter is reported.
    /// </summary>
    [Theory]
    [InlineData("0, 3", "TTT...", "......")]
    [InlineData("3, 2", "TTTTT.", "TTTTT.")]
    [InlineData("0, 6", "TTT....", "TTTT...", ".TTT...", ".......")]
    public void Incompletely_drawn_terrain_is_reported(string position, params string[] rows) =>
        Assert.Contains($"the terrain {Tray} at {position} ", Assert.Single(DrawTrays(rows).FindProblems()));

    [Theory]
    [InlineData(1001, true)]
    [InlineData(1301, true)]
    [InlineData(1012, false)]
    public void Only_the_edge_of_the_polished_table_is_deadly(uint mapId, bool survives)
    {
        using var map = new PlayedMap(mapId);
        map.RunSeconds(5);
        var fighter = map.Context.PlayerMgr.PlayerList[0].RoleEntity!;
        PlayedMap.MoveTo(fighter, 10.5, 1.5);
        map.Run(3);
        // The throw goes 3 units down from y = 1.5 and would end at y = -1.5, beyond the edge of
        // the map.
        map.Context.Throw(fighter, FixedMath.One, new Vector2d(0, -3 * FixedMath.One));
        map.RunSeconds(2);
        Assert.Equal(survives, fighter.Unit!.IsAlive);
        Assert.Equal(survives, fighter.Transform2D.Grid!.HasGround);
    }

    [Theory]
    [InlineData(1301, 590)]
    [InlineData(1027, 981)]
    public void Ghosts_and_conjured_mice_stay_on_the_map(uint mapId, uint entityId)
    {
        using var map = new PlayedMap(mapId);
        var player = map.Context.PlayerMgr.PlayerList[0];
        var entity = player.CreateTmpEntity(entityId, new Vector2d(2 * FixedMath.One, 2 * FixedMath.One), 0, false)!;
        player.MoveDirection = new Vector2d(0, -FixedMath.One);
        map.RunSeconds(2);
        Assert.True(entity.Transform2D.Grid!.HasGround);
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(-1, 1)]
    public void Fighters_walk_along_the_edge_of_the_polished_table_without_trembling(int x, int y)
    {
        using var map = new PlayedMap(1012);
        var fighter = map.Fighters[0];
        PlayedMap.MoveTo(fighter, 6, 7.5);
        fighter.OwnerPlayer!.MoveDirection = new Vector2d(x * FixedMath.One, y * FixedMath.One).Normalized;
        map.RunSeconds(1.5);
        var start = fighter.Transform2D.Pos.x;
        for (var i = 0; i < 20; i++)
        {
            map.Run(1);
            // The edge holds x in both cases, while a diagonal walker may still slide along y. The
            // limit of 10,000 is a hundredth of a unit.
            Assert.InRange(fighter.Transform2D.Pos.x - start, -10_000, 10_000);
        }
    }

    private static MapPicture DrawTrays(params string[] rows)
    {
        // The definition has to be saved before the picture is used, since its size of 3 x 2
        // decides which signs form one tray.
        Save(Tray, new TerrainDefine { ResId = Tray, GridX = 3, GridY = 2 });
        return new()
        {
            Legend = [new() { Sign = "." }, new() { Sign = "#", Terrain = 5 }, new() { Sign = "T", Terrain = Tray }],
            Rows = rows,
            HalfTurn = true,
        };
    }

    /// <summary>
    /// The radius of a tenth of a unit stays well inside a cell when the position is its centre, so
    /// colliders of neighbouring cells are not found.
    /// </summary>
    private static List<SimCollider> Find(BattleFixture battle, Vector2d pos) =>
        battle.Context.CollisionMgr.GetCollidersIncircle(pos, FixedMath.One / 10, 0, CampCheckType.All, uint.MaxValue);
}
