namespace Skirmish.Scenes;

/// <summary>All packaged sounds with their keys. A click plays a sound, and stops the previous one.</summary>
public sealed class Sounds : Showcase
{
    protected override void OnCreate()
    {
        SceneNode.Add<Canvas>();
        var source = SceneNode.Add<SoundSource>();
        var list = Add<ScrollView>("List", SceneNode, default, new(900, 500));
        var grid = Add<Grid>("Sounds", list.SceneNode, default, new(900, 500));
        grid.Cell = new(290, 36);
        foreach (var file in Package.List("sounds"))
        {
            var key = Path.ChangeExtension(file["sounds/".Length..], null);
            var button = Add<Image>(key, grid.SceneNode, default, grid.Cell);
            (button.Sprite, button.Color) = (Shapes.Round, Theme.Raised);
            button.SceneNode.Add<Button>().Click.Add(() => source.PlayOnce(AssetStore.Load<SoundClip>(key)));
            var label = Add<Label>("Text", button.SceneNode, default, grid.Cell);
            (label.Text, label.Font) = (key.Replace("AbRes/Audio/", ""), Theme.Normal);
        }
    }
}
