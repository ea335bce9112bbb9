using Skirmish.Foundation;
using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Performers;

/// <summary>The things by which a map is edited, on the page that shows one.</summary>
public sealed class MapItemTests : SceneTest
{
    [Fact]
    public void Whatever_is_dragged_snaps_to_half_cells_and_its_record_knows()
    {
        var home = Item<BornPointWrapper>();
        home.SceneNode.LocalPosition = new(3.3f, 7.75f, 0);
        home.DoUpdate();

        Assert.Equal(new Vector2d(3_500_000, 8_000_000), home.Config.Pos);
        Assert.Equal(new Vector2(0.5f, 2), MapConfigItemWrapper.AdjustPos(new(0.9f, 2.4f), new(3, 2)));
    }

    [Fact]
    public void Terrain_gives_its_cells_back_and_keeps_its_turns()
    {
        var terrain = Item<TerrainConfigWrapper>();
        var cell = TerrainConfigWrapper.GetUsedGrids(terrain.Config!.X, terrain.Config.Y, terrain.TerrainDefine).First();
        Assert.Same(terrain, TerrainConfigWrapper.ConfigDict![cell]);

        (terrain.Rotate, terrain.FlipY) = (RotateAngle._90, true);
        terrain.DoUpdate();
        Assert.Equal(9, (int)terrain.Config.Flag);

        terrain.Unfill();
        Assert.False(TerrainConfigWrapper.ConfigDict.ContainsKey(cell));
    }

    [Fact]
    public void A_decoration_stays_where_it_is_while_the_view_moves()
    {
        var art = Item<ArtResWrapper>();
        art.Config!.Dist = 2 * FixedMath.One;
        art.DoUpdate();
        var before = art.Config.Pos;

        art.RefreshCamera(new(40, 20));
        art.DoUpdate();
        Assert.Equal(before, art.Config.Pos);
        Assert.Equal(before.ToVector2() + new Vector2(20, 10), art.SceneNode.LocalPosition.Flat);
    }

    private static T Item<T>() => Showcase.Open<EditingAMap>().Items.OfType<T>().First();
}
