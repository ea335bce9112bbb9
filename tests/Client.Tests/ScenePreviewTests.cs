/*
 * Opens a scene preview, saves a changed template and checks that the running scene shows the new
 * text. The constructor makes an empty temporary folder the current one, so the relative Template
 * path points there, while the unchanged text is read from the base directory.
 */
using Skirmish.Scenes;

namespace Skirmish.Client.Tests;

public class ScenePreviewTests : SceneTest
{
    private const string Template = "content/templates/Scenes/Lobby/Parts.xml";

    private readonly string _currentFolder = Environment.CurrentDirectory;
    private readonly string _template = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, Template));

    public ScenePreviewTests() => Environment.CurrentDirectory = Directory.CreateTempSubdirectory().FullName;

    [Fact]
    public void Saved_templates_are_reloaded()
    {
        Assert.True(ScenePreview.Open(nameof(LobbyParts)));
        Frames(2);
        Assert.True(IsShown("Parts"));

        Directory.CreateDirectory(Path.GetDirectoryName(Template)!);
        File.WriteAllText(Template, _template.Replace("Text=\"Parts\"", "Text=\"Pieces\""));
        Frames(20);
        Assert.Equal((true, false), (IsShown("Pieces"), IsShown("Parts")));
    }

    public override void Dispose()
    {
        base.Dispose();
        // Later tests load this template too, so its text is restored whatever the reload did to
        // it.
        File.WriteAllText(Path.Combine(AppContext.BaseDirectory, Template), _template);
        // The temporary folder is known only as the current directory. It must be deleted before
        // the old one is restored, or the recursive delete would hit the old folder.
        Directory.Delete(Environment.CurrentDirectory, recursive: true);
        Environment.CurrentDirectory = _currentFolder;
        AssetStore.ClearCache();
        ResourceManager.UnloadAll();
    }

    private static bool IsShown(string text) =>
        SceneNode.Roots.SelectMany(root => root.GetAllBelow<Label>()).Any(label => label.Text == text);
}
