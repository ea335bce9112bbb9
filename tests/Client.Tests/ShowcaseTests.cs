using Skirmish.Scenes;

namespace Skirmish.Client.Tests;

public class ShowcaseTests : SceneTest
{
    public static TheoryData<string> Pages => [.. Showcase.Names];

    [Theory, MemberData(nameof(Pages))]
    public void Every_page_runs_without_an_error(string page)
    {
        var errors = new List<string>();
        void Listen(LogEntry entry) => errors.Add(entry.Text + entry.StackTrace);
        Log.Written += Listen;
        try
        {
            GameObjectPoolMgr.CreateInstance();
            Assert.True(Showcase.Open(page));
            Frames(60);
        }
        finally
        {
            Log.Written -= Listen;
        }
        Assert.True(errors.Count == 0, string.Join("\n", errors));
    }

    public override void Dispose()
    {
        if (GameWorld.HasInstance)
            GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }
}
