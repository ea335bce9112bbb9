/*
 * Opens the terrain showcase and moves its one remaining fighter about to see how pots and ferns
 * react; belts are only compared by material. The constructor empties pools and shared materials
 * before it opens the scene, then removes all other entities, so that no one else can set off a
 * reaction.
 */
using Skirmish.Foundation;
using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Terrains;

/// <summary>The terrain, in its showcase scene.</summary>
public sealed class TerrainVisualTests : SceneTest
{
    public TerrainVisualTests()
    {
        GameObjectPoolMgr.ClearAll();
        SharedMaterialMapper.Clear();
        FrameLimiter.Rate = 30;
        Showcase.Open<TerrainTypes>();
        // Copied to an array first, so that destroying entities cannot disturb the loop over the
        // list.
        foreach (var walker in GameStuff.GameContext!.EntityMgr.EntityList.Where(entity => entity != GameStuff.LockEntity).ToArray())
            walker.DestroySelf();
        Frames(30);
    }

    [Fact]
    public void Terrain_becomes_transparent_in_front_of_a_fighter()
    {
        var pot = FindFirst<BlockPerformer>();
        var hero = GameStuff.LockEntity!;
        Place(hero, pot.SceneNode, 0, 0.9f);
        Frames(30);
        Assert.Equal(0.5f, pot.Sprite.Color.a);

        Place(hero, pot.SceneNode, 1.1f, 0.9f);
        Frames(3);
        // After three frames the fade must be under way but not finished.
        Assert.InRange(pot.Sprite.Color.a, 0.6f, 0.99f);
        Frames(30);
        Assert.Equal(1, pot.Sprite.Color.a);
    }

    [Fact]
    public void A_fern_bends_away_from_fighters_up_to_a_limit()
    {
        var fern = FindFirst<SpineBushPerformer>();
        var bends = new List<string>();
        fern.Spine.state!.Start += entry => bends.Add(entry.Animation.Name);
        var hero = GameStuff.LockEntity!;
        // Each round starts beside the fern and then steps into it. The second comes from the same
        // side after only 3 frames and must not start another bend, so three rounds give two
        // entries.
        foreach (var (side, wait) in new[] { (-1, 20), (-1, 3), (1, 20) })
        {
            Place(hero, fern.SceneNode, side, 0);
            Frames(wait);
            Place(hero, fern.SceneNode, side * 0.3f, 0);
            Frames(3);
        }
        Assert.Equal(["right", "left"], bends);
    }

    [Fact]
    public void Conveyor_belts_of_the_same_speed_share_a_material()
    {
        var belts = SceneNode.Roots.SelectMany(root => root.GetAllBelow<ConveyorBeltPerformer>()).ToArray();
        Assert.Equal(10, belts.Length);
        var material = Assert.Single(belts.Select(belt => belt.Rdr.SharedMaterial!).Distinct());
        Assert.Equal(1.5f, material.Values.GetFloat("_SpeedY"));
    }

    private static T FindFirst<T>() where T : Component => SceneNode.Roots.SelectMany(root => root.GetAllBelow<T>()).First();

    /// <summary>
    /// Moves the entity and its performer together, so the picture need not catch up with the warp
    /// first.
    /// </summary>
    private static void Place(Entity entity, SceneNode node, float x, float y)
    {
        var pos = node.Position.Flat + new Vector2(x, y);
        entity.Transform2D.SetPosition(new(pos.X, pos.Y), TransformType.Warp, null);
        entity.Performer!.Pos = SceneUtility.LogicToScenePos(pos);
    }
}
