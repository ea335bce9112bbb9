using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>
/// A scene or a screen for whoever works on it: templates and pictures that he saves in <c>content</c> meanwhile show at once.
/// </summary>
public sealed class Workbench : Component
{
    private const float Interval = 0.5f;

    // Everything else has to be packed first.
    private static readonly string[] Folders = ["content/templates", "content/art"];

    // Files are dated by a clock that ticks only every few milliseconds.
    private static readonly TimeSpan Tick = TimeSpan.FromMilliseconds(20);

    private string _scene = "";
    private Showcase? _page;
    private DateTime _looked = Now;

    private static DateTime Now => DateTime.UtcNow - Tick;

    /// <summary>False when nothing has this name.</summary>
    public static bool Open(string scene)
    {
        var bench = new SceneNode("Workbench").Add<Workbench>();
        bench._scene = scene;
        return bench.Show();
    }

    protected override void OnCreate() => Delay(Look, Interval, Interval);

    private bool Show()
    {
        if (_page)
            DestroyNow(_page.SceneNode);
        return Gallery.Open(_scene) || (_page = Showcase.Open(_scene)) != null;
    }

    private void Look()
    {
        var (since, packed) = (_looked, AppContext.BaseDirectory);
        _looked = Now;
        var saved = Folders.Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            .Where(file => File.GetLastWriteTimeUtc(file) > since).ToArray();
        if (saved.Length == 0)
            return;

        foreach (var file in saved)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(packed, file))!);
            File.Copy(file, Path.Combine(packed, file), overwrite: true);
        }
        Package.UseFolder(Path.Combine(packed, "content"));
        ResourceManager.UnloadAll();
        AssetStore.Forget();
        IconSpriteManager.Clear();
        GameObjectPoolMgr.ClearAll();
        Show();
    }
}
