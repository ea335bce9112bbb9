namespace Skirmish.Scenes;

/// <summary>Text fields: one for a single line, and one for several.</summary>
public sealed class Fields : Showcase
{
    private Label _sent;

    protected override void OnCreate()
    {
        SceneNode.Add<Canvas>();
        var background = Add<Image>("Back", SceneNode, default, new(560, 400));
        (background.Sprite, background.Color) = (Shapes.Round, Theme.Panel);

        var name = AddField("Name", background.SceneNode, new(0, 140), new(480, 36), "Your name");
        name.Limit = 12;
        name.Change.Add(text => _sent!.Text = text == "" ? "" : $"Hello, {Markup.Literal(text)}!");
        var message = AddField("Message", background.SceneNode, new(0, 10), new(480, 180), "A message to everybody");
        message.Multiline = true;
        _sent = Add<Label>("Sent", background.SceneNode, new(0, -140), new(480, 60));
        (_sent.Font, _sent.Color) = (Theme.Large, Theme.Accent);

        name.Text = "Thimble";
        message.Text = "The clock strikes, the beetles march.\nWho meets me at the fountain? 你好!";
        Focus.Set(message.SceneNode);
        message.Select(4, 17);
    }

    private static InputField AddField(string name, SceneNode parent, Vector2 position, Vector2 size, string hint)
    {
        var background = Add<Image>(name, parent, position, size);
        (background.Sprite, background.Color) = (Shapes.Round, Theme.Backdrop);
        var label = Add<Label>("Hint", background.SceneNode, default, size - new Vector2(16, 8));
        (label.Text, label.Color, label.Align) = (hint, Theme.Faint, Align.LeftTop);
        return background.SceneNode.Add<InputField>();
    }
}
