using Skirmish.Scenes;

namespace Skirmish.Client.Tests;

public class ScenePreviewTests : SceneTest
{
    private const string Template = "content/templates/Scenes/Lobby/Parts.xml";

    private readonly string _server = Environment.CurrentDirectory;
    private readonly string _packed = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, Template));

    public ScenePreviewTests() => Environment.CurrentDirectory = Directory.CreateTempSubdirectory().FullName;

    [Fact]
    public void Saved_templates_are_reloaded()
    {
        Assert.True(ScenePreview.Open(nameof(LobbyParts)));
        Frames(2);
        Assert.True(IsWritten("Parts"));

        Directory.CreateDirectory(Path.GetDirectoryName(Template)!);
        File.WriteAllText(Template, _packed.Replace("Text=\"Parts\"", "Text=\"Pieces\""));
        Frames(20);
        Assert.Equal((true, false), (IsWritten("Pieces"), IsWritten("Parts")));
    }

    public override void Dispose()
    {
        base.Dispose();
        File.WriteAllText(Path.Combine(AppContext.BaseDirectory, Template), _packed);
        Directory.Delete(Environment.CurrentDirectory, recursive: true);
        Environment.CurrentDirectory = _server;
        AssetStore.Forget();
        ResourceManager.UnloadAll();
    }

    private static bool IsWritten(string text) =>
        SceneNode.Roots.SelectMany(root => root.GetAllBelow<Label>()).Any(label => label.Text == text);
}
