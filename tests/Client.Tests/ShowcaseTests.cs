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

    public override void Dispose()
    {
        if (GameWorld.HasInstance)
            GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }
}
