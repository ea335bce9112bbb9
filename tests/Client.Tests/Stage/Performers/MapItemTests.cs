using Skirmish.Foundation;
using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Performers;

/// <summary>The editable objects of a map, in the editor's scene.</summary>
public sealed class MapItemTests : SceneTest
{
    [Fact]
    public void Dragged_objects_snap_to_half_cells_and_update_their_record()
    {
        var home = Item<BornPointWrapper>();
        home.SceneNode.LocalPosition = new(3.3f, 7.75f, 0);
        home.DoUpdate();

        Assert.Equal(new Vector2d(3_500_000, 8_000_000), home.Config.Pos);
        Assert.Equal(new Vector2(0.5f, 2), MapConfigItemWrapper.AdjustPos(new(0.9f, 2.4f), new(3, 2)));
    }

    [Fact]
    public void Moved_terrain_frees_its_cells_and_keeps_its_rotation()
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
    public void Decorations_do_not_move_with_the_view()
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

    [Fact]
    public void A_turned_light_updates_its_record()
    {
        var light = Item<LightConfigWrapper>();
        var dir = Vector3.Normalize(new LightConfig().Dir.ToVector3());
        Assert.True(Vector3.Distance(dir, light.Config!.Dir.ToVector3()) < 0.001f);

        light.SceneNode.LocalRotation = Quaternion.Identity;
        light.DoUpdate();
        Assert.Equal(Vector3d.Front, light.Config.Dir);
    }

    private static T Item<T>() => Showcase.Open<MapEditing>().Items.OfType<T>().First();
}
