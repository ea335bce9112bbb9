using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>What lies on the cells, and what follows from it.</summary>
public class MapTerrainTests
{
    private const uint Tray = 900200;

    [Theory]
    [InlineData(".", PhysicsLayer.None, 0, true)]
    [InlineData(" ", PhysicsLayer.Hole, 1, false)]
    [InlineData("_", PhysicsLayer.None, 1, true)]
    [InlineData("#", PhysicsLayer.Block | PhysicsLayer.BulletBlock, 1, false)]
    [InlineData("=", PhysicsLayer.Block, 1, false)]
    [InlineData("%", PhysicsLayer.Bush, 1, true)]
    [InlineData("o", PhysicsLayer.Hole, 1, false)]
    public void A_cell_is_what_lies_on_it(string sign, PhysicsLayer mask, int terrains, bool hasGround)
    {
        using var battle = new BattleFixture(Draw(sign));
        var grid = battle.Map.GetGrid(0, 0);
        Assert.Equal((mask, terrains, hasGround), (grid.Mask, grid.TerrainCnt, grid.HasGround));
    }

    [Fact]
    public void A_terrain_that_goes_leaves_the_cell_as_it_was()
    {
        using var battle = new BattleFixture(Draw("...", "..."));
        var def = new TerrainDefine { Type = TerrainType.Block, GridX = 3, FillType = TerrainFillType.Grid, GridMask = 0b011 };
        Assert.True(battle.Map.CheckFillTerrain(def, 0, 1));

        // Mirrored, the two cells lie on the right. What reaches beyond the map is left out.
        var terrain = battle.Map.AddTerrain(new TerrainConfig { X = 1, Y = 1, Flag = RotateFlipFlag.FlipX }, def);
        Assert.Equal([terrain], battle.Map.Grids.Select(grid => grid.Terrain).OfType<Terrain>());
        Assert.False(battle.Map.GetGrid(2, 1).HasGround);
        Assert.True(battle.Map.CheckFillTerrain(def, 0, 1));
        Assert.False(battle.Map.CheckFillTerrain(def, 1, 1));

        battle.Map.RemoveTerrain(terrain);
        battle.Map.RemoveTerrain(terrain);
        Assert.All(battle.Map.Grids, grid => Assert.Equal((PhysicsLayer.None, 0, true), (grid.Mask, grid.TerrainCnt, grid.HasGround)));
    }

    [Fact]
    public void Connected_ground_has_one_number()
    {
        using var battle = new BattleFixture(Draw(".  .."));
        Assert.Equal([1u, 0, 0, 3, 3], battle.Map.Grids.Select(grid => grid.LandId));
    }

    [Fact]
    public void Bushes_of_one_kind_that_touch_hide_together()
    {
        using var battle = new BattleFixture(Draw("%%&", "..%"));
        var (left, other, below) = (battle.Map.GetGrid(0, 1), battle.Map.GetGrid(2, 1), battle.Map.GetGrid(2, 0));
        Assert.Same(left.HiddenLayer, battle.Map.GetGrid(1, 1).HiddenLayer);
        Assert.Equal(3, new[] { left, other, below }.Select(grid => grid.HiddenLayer).Distinct().Count());
        Assert.Null(battle.Map.GetGrid(0, 0).HiddenLayer);
    }

    [Fact]
    public void A_camp_sees_into_a_bush_until_the_end_of_the_frame_after_it_left()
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
        Assert.Equal(2, changes);
    }

    [Fact]
    public void Every_cell_is_covered_by_one_collider_of_its_layers()
    {
        var random = new FastRandom();
        var rows = Enumerable.Range(0, 12).Select(_ => string.Concat(Enumerable.Range(0, 15).Select(_ => ".#=%o"[random.NextInt(5)])));
        using var battle = new BattleFixture(Draw([.. rows]));
        battle.Run(1);
        foreach (var grid in battle.Map.Grids)
        {
            var masks = Find(battle, grid.Center).Select(collider => (PhysicsLayer)collider.Mask);
            Assert.Equal(grid.Mask == 0 ? [] : [grid.Mask], masks);
        }
    }

    [Theory]
    [InlineData(1, "###", "###")]
    [InlineData(2, "#..", "###")]
    [InlineData(2, "##=", "##=")]
    public void Equal_cells_share_a_collider(int count, params string[] rows)
    {
        using var battle = new BattleFixture(Draw(rows));
        battle.Run(1);
        Assert.Equal(count, battle.Map.Grids.SelectMany(grid => Find(battle, grid.Center)).Distinct().Count());
    }

    [Fact]
    public void Ways_change_a_few_cells_at_a_time()
    {
        using var battle = new BattleFixture();
        battle.Map.AddGridMark(5, 5, 15, 15, GridMarkType.InvalidPath);
        Assert.Equal([100, 70, 40, 10, 0], Enumerable.Range(0, 5).Select(_ =>
        {
            var waiting = battle.Map.Grids.Count(grid => grid.PathDirty);
            battle.Run(1);
            return waiting;
        }));
        Assert.Null(battle.Map.GetGrid(4, 5).PathNbs[3]);

        battle.Map.RemoveGridMark(5, 5, 15, 15, GridMarkType.InvalidPath);
        battle.Run(4);
        Assert.Same(battle.Map.GetGrid(5, 5), battle.Map.GetGrid(4, 5).PathNbs[3]);
    }

    [Fact]
    public void No_step_cuts_a_corner()
    {
        using var battle = new BattleFixture(Draw(".....", ".....", "..#..", ".....", "....."));
        var grid = battle.Map.GetGrid(1, 2);
        Assert.Equal([1, 5], Enumerable.Range(0, 8).Where(dir => grid.PathNbs[dir] != null));
    }

    [Fact]
    public void A_picture_names_its_mistakes()
    {
        var picture = new MapPicture { Legend = [new() { Sign = "." }], Rows = ["..", ".?."] };
        Assert.Equal(["a picture needs rows of equal length", "the legend has no '?'"], picture.FindProblems());
    }

    [Fact]
    public void Terrain_lies_where_it_is_drawn_on_both_sides()
    {
        var map = new MapConfig();
        DrawTrays("TTTTTT", "TTTTTT", "#..TTT", "...TTT").Apply(map);

        var corners = map.TerrainCfgs.Select(terrain => (terrain.Id, terrain.X, terrain.Y));
        Assert.Equal([(Tray, 0, 0), (Tray, 3, 0), (Tray, 0, 2), (5, 5, 2), (Tray, 3, 4), (5, 0, 5), (Tray, 0, 6), (Tray, 3, 6)], corners);
    }

    [Theory]
    [InlineData("0, 3", "TTT...", "......")]
    [InlineData("3, 2", "TTTTT.", "TTTTT.")]
    [InlineData("0, 6", "TTT....", "TTTT...", ".TTT...", ".......")]
    public void Terrain_that_is_not_drawn_whole_is_a_mistake(string place, params string[] rows) =>
        Assert.Contains($"the terrain {Tray} at {place} ", Assert.Single(DrawTrays(rows).FindProblems()));

    private static MapPicture DrawTrays(params string[] rows)
    {
        Save(Tray, new TerrainDefine { ResId = Tray, GridX = 3, GridY = 2 });
        return new() { Legend = [new() { Sign = "." }, new() { Sign = "#", Terrain = 5 }, new() { Sign = "T", Terrain = Tray }], Rows = rows, HalfTurn = true };
    }

    private static List<SimCollider> Find(BattleFixture battle, Vector2d pos) =>
        battle.Context.CollisionMgr.GetCollidersIncircle(pos, FixedMath.One / 10, 0, CampCheckType.All, uint.MaxValue);
}
