namespace Skirmish.Scenes;

/// <summary>All easing functions, a shaking node, and a door that plays two clips in turn.</summary>
public sealed class Motion : Showcase
{
    private ClipPlayer _door = null!;

    protected override void OnCreate()
    {
        new SceneNode("Camera", SceneNode).Add<Camera>().Background = Theme.Backdrop;

        var eases = Enum.GetValues<Ease>();
        for (var i = 0; i < eases.Length; i++)
            Race(eases[i], 4 - i * 0.9f, Color.Lerp(new(0.3f, 0.8f, 1), new(1, 0.5f, 0.4f), (float)i / eases.Length));

        var star = Add("Star", Shapes.Star, new(-5, -4), new(1, 0.85f, 0.3f));
        star.ShakeRotation(0.5f, new(0, 0, 15), fadeOut: false).Loops(-1, yoyo: true);
        star.ScaleTo(1.4f, 0.6f).Loops(-1, yoyo: true);

        var door = Add("Door", Shapes.Round, new(4, -4), new(0.5f, 1, 0.7f));
        _door = door.Add<ClipPlayer>();
        _door.AddClip(Turn("open", door, 0, 110));
        _door.AddClip(Turn("close", door, 110, 0));
        _door.Clips[0].Done.Add(() => _door.CrossFade("close"));
        _door.Clips[1].Done.Add(() => _door.Play("open"));
        _door.Play();
    }

    private void Race(Ease ease, float y, Color color)
    {
        var label = new SceneNode("Label", SceneNode) { LocalPosition = new(-7, y, 0) }.Add<TextRenderer>();
        (label.Text, label.Size) = (ease.ToString(), 0.35f);
        Add(ease.ToString(), Shapes.Disc, new(-4, y), color).MoveTo(new(6, y, 0), 1.5f).Ease(ease).Loops(-1, yoyo: true);
    }

    private SceneNode Add(string name, Sprite sprite, Vector2 position, Color color)
    {
        var node = new SceneNode(name, SceneNode) { LocalPosition = new(position, 0) };
        var renderer = node.Add<SpriteRenderer>();
        (renderer.Sprite, renderer.Color) = (sprite, color);
        return node;
    }

    private static Clip Turn(string name, SceneNode node, float from, float to) => new()
    {
        Name = name,
        Length = 0.8f,
        Tracks = [new() { Node = node, Field = "Turn", Times = [0, 0.8f], Values = [new(from), new(to)] }],
    };
}
