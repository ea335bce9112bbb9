/*
 * Checks how ResourceManager loads bundles, which the test writes as zip archives. The manifest in
 * "ab" lists the dependencies of each bundle and is written before the instance is created.
 */
using System.IO.Compression;

namespace Skirmish.Engine.Tests;

public class BundleTests : SceneTest
{
    private static void Write(string name, params (string Name, string Text)[] files)
    {
        Directory.CreateDirectory(ResourceManager.AssetBundleRootPath);
        using var archive = ZipFile.Open(ResourceManager.AssetBundleRootPath + name, ZipArchiveMode.Create);
        foreach (var (file, text) in files)
        {
            // The writer is disposed at the end of each round, because an archive in Create mode
            // allows only one open entry at a time.
            using var writer = new StreamWriter(archive.CreateEntry(file).Open());
            writer.Write(text);
        }
    }

    [Fact]
    public void Bundles_are_loaded_after_their_dependencies()
    {
        // The bundles "one" and "two" depend on each other, so loading also has to end on a cycle.
        Write("ab", ("AssetBundleManifest", """{ "one": ["two"], "two": ["one", "none"] }"""));
        Write("one", ("a", "1"));
        Write("two", ("a", "22"));
        ResourceManager.CreateInstance();

        Assert.Equal("1"u8.ToArray(), ResourceManager.LoadAssetBundle("one")!.Read("a"));
        Write("none");
        // The archive exists, but the manifest has no key for it.
        Assert.Null(ResourceManager.LoadAssetBundle("none"));
        Assert.Null(ResourceManager.LoadAssetBundle("../settings.json"));
        File.Delete(ResourceManager.AssetBundleRootPath + "two");
        // Still available without its file, since it was loaded as a dependency of "one".
        Assert.NotNull(ResourceManager.LoadAssetBundle("two"));
    }
}
