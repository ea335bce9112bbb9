namespace Skirmish.Scenes;

/// <summary>What screens are made of: pictures, texts and buttons on a canvas.</summary>
public sealed class Buttons : Showcase
{
    public int Clicks;

    protected override void OnCreate()
    {
        SceneNode.Add<Canvas>();
        var back = Add<Image>("Back", SceneNode, default, new(700, 400));
        (back.Sprite, back.Color) = (Shapes.Round, Theme.Panel);
        var title = Add<Label>("Title", back.SceneNode, new(0, 160), new(600, 40));
        (title.Text, title.Font) = ("Ready to <color=#FFC65A>fight</color>?", Theme.Large);
        title.SceneNode.Add<Shadow>();
        var button = Add<Image>("Play", back.SceneNode, new(0, 0), new(180, 44));
        (button.Sprite, button.Color) = (Shapes.Round, Theme.Primary);
        button.SceneNode.Add<Button>().Click.Add(() => Clicks++);
        Add<Label>("Text", button.SceneNode, default, new(180, 44)).Text = "Play";
        Add<Slider>("Volume", back.SceneNode, new(0, -80), new(300, 24)).Value = 0.4f;
    }
}
