using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Shows a scene or a screen, and reloads it when one of its templates or pictures in <c>content</c> is saved.</summary>
public sealed class ScenePreview : Component
{
    private const float Interval = 0.5f;

    // All other content has to be built first.
    private static readonly string[] Folders = ["content/templates", "content/art"];

    // File times have a resolution of some milliseconds, so look a little further back.
    private static readonly TimeSpan Tick = TimeSpan.FromMilliseconds(20);

    private string _scene = "";
    private Showcase? _page;
    private DateTime _lastCheck = Now;

    private static DateTime Now => DateTime.UtcNow - Tick;

    /// <summary>Returns false if there is no scene or screen with this name.</summary>
    public static bool Open(string scene)
    {
        var preview = new SceneNode("ScenePreview").Add<ScenePreview>();
        preview._scene = scene;
        return preview.Show();
    }

    protected override void OnCreate() => Delay(CheckFiles, Interval, Interval);

    private bool Show()
    {
        if (_page)
            DestroyNow(_page.SceneNode);
        return Gallery.Open(_scene) || (_page = Showcase.Open(_scene)) != null;
    }

    private void CheckFiles()
    {
        var (lastCheck, output) = (_lastCheck, AppContext.BaseDirectory);
        _lastCheck = Now;
        var changed = Folders.Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            .Where(file => File.GetLastWriteTimeUtc(file) > lastCheck).ToArray();
        if (changed.Length == 0)
            return;

        foreach (var file in changed)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(output, file))!);
            File.Copy(file, Path.Combine(output, file), overwrite: true);
        }
        Package.UseFolder(Path.Combine(output, "content"));
        ResourceManager.UnloadAll();
        AssetStore.Forget();
        IconSpriteManager.Clear();
        GameObjectPoolMgr.ClearAll();
        Show();
    }
}
