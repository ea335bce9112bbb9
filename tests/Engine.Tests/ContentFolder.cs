namespace Skirmish.Engine.Tests;

/// <summary>A temporary folder of packaged files, written by a test.</summary>
public sealed class ContentFolder : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("skirmish-").FullName;

    // Fonts are loaded only once, so load them before a test replaces the package.
    static ContentFolder() => TextLayout.Measure("a", new(Theme.Normal));

    /// <summary>Adds files as pairs of key and text.</summary>
    public void Write(params ReadOnlySpan<(string Key, string Text)> files)
    {
        foreach (var (key, text) in files)
        {
            var path = Path.Combine(_folder, key);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        Package.UseFolder(_folder);
        AssetStore.ClearCache();
    }

    public void Dispose()
    {
        Package.UseFolder(Path.Combine(AppContext.BaseDirectory, "content"));
        AssetStore.ClearCache();
        Directory.Delete(_folder, recursive: true);
    }
}
