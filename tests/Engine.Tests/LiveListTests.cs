/*
 * Enumerates the children of a node while the loop body reorders, adds or destroys them; Walk
 * returns the names in the order visited.
 */
namespace Skirmish.Engine.Tests;

public class LiveListTests : SceneTest
{
    private readonly SceneNode _root = new("root");

    public LiveListTests()
    {
        foreach (var name in "abcd")
            _ = new SceneNode(name.ToString(), _root);
    }

    private string Walk(Action<SceneNode> body)
    {
        var seen = "";
        foreach (var child in _root.Children)
        {
            seen += child.ObjectName;
            body(child);
        }
        return seen;
    }

    [Fact]
    public void Children_can_change_during_an_enumeration()
    {
        Assert.Equal("abcd", Walk(child => child.Index = child.Index));
        // The new x moves to the front while b is visited. It must neither be visited itself nor
        // make b appear twice.
        Assert.Equal("abcd", Walk(child =>
        {
            if (child.ObjectName == "b")
                new SceneNode("x", _root).Index = 0;
        }));
        Assert.Equal("xabcd", Walk(EngineObject.DestroyNow));
        Assert.Empty(_root.Children);
    }
}
