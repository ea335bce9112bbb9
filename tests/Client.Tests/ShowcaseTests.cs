/*
 * Opens each scene listed in Showcase.Names as a test case of its own and lets it run for 60
 * frames. Another test checks that unloading the world also releases the entity the camera
 * follows. The object pool is created before a scene opens and cleared after the world is
 * unloaded.
 */
using Skirmish.Scenes;

namespace Skirmish.Client.Tests;

public class ShowcaseTests : SceneTest
{
    public static TheoryData<string> Pages => [.. Showcase.Names];

    [Theory, MemberData(nameof(Pages))]
    public void Every_scene_runs_without_errors(string page)
    {
        GameObjectPoolMgr.CreateInstance();
        Assert.True(Showcase.Open(page));
        Frames(60);
    }

    /// <summary>Otherwise the next scene would show effects for an entity that no longer exists.</summary>
    [Fact]
    public void The_camera_follows_no_entity_of_a_closed_scene()
    {
        GameObjectPoolMgr.CreateInstance();
        Showcase.Open<TerrainTypes>();
        Assert.NotNull(GameStuff.LockEntity);
        GameWorld.Instance.Unload();
        Assert.Null(GameStuff.LockEntity);
    }

    public override void Dispose()
    {
        // A test can end without a world, for example when its scene did not open.
        if (GameWorld.HasInstance)
            GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }
}
