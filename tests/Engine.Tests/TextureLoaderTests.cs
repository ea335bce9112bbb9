/*
 * Checks the asynchronous texture loader and the monitor of the screen's orientation, both of
 * which do their work as frames run. Request notes each answer in _results as its name and the
 * texture's width, with 0 for a missing texture, so one list shows both the results and their
 * order.
 */
namespace Skirmish.Engine.Tests;

public class TextureLoaderTests : SceneTest
{
    private readonly ContentFolder _content = new();
    private readonly List<string> _results = [];

    public TextureLoaderTests()
    {
        // The width of 4 is what the expected results such as "first4" contain.
        const string svg = """<svg xmlns="http://www.w3.org/2000/svg" width="4" height="2"><rect width="4" height="2"/></svg>""";
        _content.Write(("art/a.svg", svg), ("art/b.svg", svg));
    }

    public override void Dispose()
    {
        _content.Dispose();
        base.Dispose();
    }

    private void Request(string key, string name) =>
        AsyncTextureLoader.Instance.LoadTexture(key, texture => _results.Add($"{name}{(texture ? texture.Width : 0)}"));

    [Fact]
    public void Simultaneous_requests_for_a_texture_share_one_load()
    {
        var material = new Material();
        Request("a", "first");
        Request("none", "missing");
        Request("a", "second");
        AsyncTextureLoader.Instance.LoadTexture("a", material);
        // Even the request for a missing file is not answered within the call.
        Assert.Empty(_results);

        Frames(4);
        Request("a", "late");
        // The second request is answered together with the first, ahead of the missing one that
        // was made before it. The late one is answered at once, as no frame runs in between.
        Assert.Equal(["first4", "second4", "missing0", "late4"], _results);
        Assert.Equal(4, material.MainTexture!.Width);
    }

    [Fact]
    public void Loading_textures_survive_unloading_but_not_clearing()
    {
        Request("a", "a");
        // One frame starts the load without finishing it, so that unloading and clearing meet it
        // halfway.
        Frames(1);
        AsyncTextureLoader.Instance.UnloadUnused();
        Frames(2);
        Assert.Equal(["a4"], _results);

        Request("b", "b");
        Frames(1);
        AsyncTextureLoader.Instance.ClearAll();
        Frames(3);
        // The request for b is dropped: its callback isn't even called with a missing texture.
        Assert.Equal(["a4"], _results);
    }

    [Fact]
    public void Changes_of_the_screens_orientation_are_reported_once()
    {
        var (orientation, calls) = (ScreenOrientation.LandscapeLeft, 0);
        // The monitor polls this delegate, so changing the captured variable is enough to turn the
        // screen.
        ScreenOrientationMonitor.Read = () => orientation;
        ScreenOrientationMonitor.Instance.OrientationChangeCallback += () => calls++;
        Frames(2);
        orientation = ScreenOrientation.LandscapeRight;
        Frames(2);
        Assert.Equal(1, calls);
    }
}
