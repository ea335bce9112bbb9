namespace Skirmish.Engine.Tests;

public class ShowcaseTests : SceneTest
{
    public static TheoryData<string> Pages => [.. Showcase.Names];

    [Theory, MemberData(nameof(Pages))]
    public void Every_page_runs_without_an_error(string page)
    {
        var errors = new List<string>();
        void Listen(LogEntry entry) => errors.Add(entry.Text);
        Log.Written += Listen;
        try
        {
            Assert.True(Showcase.Open(page));
            Frames(60);
        }
        finally
        {
            Log.Written -= Listen;
        }
        Assert.Empty(errors);
    }
}
