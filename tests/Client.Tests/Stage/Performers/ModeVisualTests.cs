using Skirmish.Foundation;
using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Performers;

/// <summary>The objects of the modes, in their showcase scenes.</summary>
public sealed class ModeVisualTests : SceneTest
{
    [Fact]
    public void The_ring_around_the_bell_shows_the_progress_of_its_capture()
    {
        Showcase.Open<ModeObjects>();
        Frames(60);
        var performer = FindFirst<CtrlAreaPerformer>();
        var area = performer.Entity.GetComponent<ComCtrlArea>()!;
        string Ring() => $"{Describe(performer.SelfRatio)} {Describe(performer.EnemyRatio)}";
        string Describe(FilledQuad ratio) => FormattableString.Invariant($"{ratio.FillAmount:F1}@{ratio.StartAngle:F0}");
        Assert.Equal(FixedMath.FixToFloat(area.CurrentOccupyRatio), performer.SelfRatio.FillAmount, 0.02f);
        Assert.InRange(performer.SelfRatio.FillAmount, 0.1f, 0.4f);

        while (area.Entity.CampId == 0)
            Frames(1);
        Frames(2);
        Assert.Equal("1.0@90 0.0@90", Ring());

        GameStuff.HostCamp = 2;
        Frames(1);
        Assert.Equal("0.0@90 1.0@90", Ring());
    }

    [Fact]
    public void A_base_shakes_before_it_walks()
    {
        Showcase.Open<ModeObjects>();
        Frames(2);
        var unit = GameStuff.GameContext!.EntityMgr.EntityList.Select(entity => entity.Unit).OfType<ComBaseUnit>().First();
        var house = SceneNode.Find("House")!;
        unit.ChangeShape();
        Frames(6);
        Assert.NotEqual(0, house.LocalAngle);
        Frames(5 * 30);
        Assert.Equal(0, house.LocalAngle);
    }

    [Fact]
    public void The_texture_of_a_ball_matches_its_rolling()
    {
        Showcase.Open<ModeObjects>();
        Frames(2);
        var ball = FindFirst<BallPerformer>();
        var before = ball.RotNode!.Rotation;
        Frames(10);
        Assert.NotEqual(before, ball.RotNode.Rotation);
    }

    [Fact]
    public void Crystals_fly_into_the_goal_one_after_the_other()
    {
        Showcase.Open<Carts>();
        Frames(5);
        var cart = FindFirst<EscortObjPerformer>();
        var crystals = cart.CrystalAnims.SceneNode.Children;
        var flight = cart.CrystalFly();
        for (var i = 0; i < 15; i++)
            Assert.True(flight.MoveNext());
        Assert.True(crystals[0].LocalScale.X < crystals[3].LocalScale.X);

        var steps = 15;
        while (flight.MoveNext())
            steps++;
        Assert.InRange(steps, 35, 37);
        Assert.All(crystals, crystal => Assert.Equal(0, crystal.LocalScale.X));
    }

    [Fact]
    public void The_introduction_shows_the_carts_path_and_removes_it()
    {
        Showcase.Open<EscortIntroduction>();
        Frames(175);
        var runner = FindFirst<ObjectPathMover>();
        var position = runner.SceneNode.Position;
        Frames(2);
        Assert.NotEqual(position, runner.SceneNode.Position);

        SceneNode.Roots.SelectMany(root => root.GetAllBelow<EscortIntroduction>()).First().Start.Cancel();
        Frames(1);
        Assert.False(runner);
    }

    [Fact]
    public void The_result_waits_for_the_animation_of_the_cart()
    {
        Showcase.Open<EscortEnding>();
        Assert.InRange(FramesUntilVictory(), 100, 300);
        Assert.All(FindFirst<EscortObjPerformer>().CrystalAnims.SceneNode.Children, crystal => Assert.Equal(0, crystal.LocalScale.X));
    }

    [Fact]
    public void The_result_waits_for_the_animation_of_the_castle()
    {
        Showcase.Open<TwoWayEscortEnding>();
        Assert.InRange(FramesUntilVictory(), 100, 300);
        var castles = SceneNode.Roots.SelectMany(root => root.GetAllBelow<TwoWayEscortEndPerformer>());
        Assert.Equal(1u, Assert.Single(castles, castle => castle.Root.ActiveSelf).Entity.CampId);
    }

    [Fact]
    public void Only_the_outer_tiles_of_a_lawn_have_edges()
    {
        Showcase.Open<MapObjects>();
        Frames(40);
        var tiles = SceneNode.Roots.SelectMany(root => root.GetAllBelow<RandomMapGridPerformer>()).ToArray();
        int Edges() => tiles.Sum(tile => tile.Edges.Count(edge => edge.SceneNode.ActiveSelf));
        Assert.Equal((5, 14), (tiles.Length, Edges()));
        Assert.All(tiles, tile => Assert.Equal(1, tile.Center.Color.a));

        // The tile in the middle of the larger lawn has three neighbours.
        var centerTile = tiles.MinBy(tile => tile.Edges.Count(edge => edge.SceneNode.ActiveSelf))!.Entity;
        var cell = FixedMathUtility.ToShortVec2(centerTile.Transform2D.Pos);
        GameStuff.GameContext!.Map.GetGrid(cell.x, cell.y).TerrainEntity = null;
        Frames(1);
        Assert.Equal(17, Edges());
    }

    [Fact]
    public void The_ovens_timer_turns_once_per_bun()
    {
        Showcase.Open<MapObjects>();
        Frames(5);
        var oven = FindFirst<SpawnerPerformer>();
        var spawner = oven.Entity.GetComponent<ComSpawner>()!;
        while (spawner.Progress < FixedMath.One * 3 / 4)
            Frames(1);
        Assert.Equal(0.75f, oven.Ratio!.FillAmount, 0.02f);
        var hand = Vector3.Transform(Vector3.UnitY, oven.RotNode!.Rotation);
        Assert.Equal(-1, hand.X, 0.02f);

        while (spawner.SpawnedBatchCount == 0)
            Frames(1);
        Assert.Single(oven.Entity.Performer!.ScaleNode.Children, node => node != oven.SceneNode);
    }

    [Fact]
    public void Only_objects_in_use_show_their_progress()
    {
        Showcase.Open<MapObjects>();
        Frames(30);
        var tins = SceneNode.Roots.SelectMany(root => root.GetAllBelow<SupplyBoxPerformer>())
            .OrderBy(tin => tin.SceneNode.Position.X).ToArray();
        Assert.Equal([false, true], tins.Select(tin => tin.ProgressNode!.ActiveSelf));

        var downed = FindFirst<DyingPlayerPerformer>();
        Assert.True(downed.ProgressNode!.ActiveSelf);
        Assert.Single(downed.GraveNode.Children);
        downed.Entity.DestroySelf();
        Frames(2);
        Assert.Empty(downed.GraveNode.Children);
    }

    [Fact]
    public void The_area_outside_the_safe_zone_is_covered()
    {
        Showcase.Open<SafeZone>();
        Frames(60);
        var battle = (SurvivalModeContext)GameStuff.GameContext!;
        var cover = SceneNode.Roots.SelectMany(root => root.GetAllBelow<MeshRenderer>()).First(mesh => mesh.ObjectName == "duwu");
        var (center, radius) = (battle.CurCenter.ToVector2(), FixedMath.FixToFloat(battle.CurRadius));
        Assert.Equal(0, Vector2.Distance(center - new Vector2(radius), cover.Mesh!.Vertices[5].Flat), 0.001f);
        Assert.Equal(0, Vector2.Distance(center + new Vector2(radius - 1.3f), cover.Mesh.Vertices[15].Flat), 0.001f);
    }

    [Theory]
    [InlineData(GameMode.Survival, typeof(SurvivalModeStage))]
    [InlineData(GameMode.Kill, typeof(KillModeStage))]
    [InlineData(GameMode.Defense, typeof(ModeStage))]
    public void Each_mode_has_its_own_objects(GameMode mode, Type stage) => Assert.IsType(stage, ModeStage.Create(mode));

    private static int FramesUntilVictory()
    {
        var frames = 0;
        for (; !UIBattleEndWin.HasInstance && frames < 400; frames++)
            Frames(1);
        return frames;
    }

    private static T FindFirst<T>() where T : Component => SceneNode.Roots.SelectMany(root => root.GetAllBelow<T>()).First();
}
