namespace Skirmish.Scenes;

/// <summary>Texts in many languages, with markup and outlines, each in a box of its measured size.</summary>
public sealed class Writing : Showcase
{
    private const float Width = 6.6f;

    private static readonly string[] Texts =
    [
        "The <color=#FFC65A>quick</color> brown fox jumps over <b>13 lazy dogs</b> and <i>never</i> comes back.",
        "你好，世界！这是一段<color=#FFC65A>会换行</color>的文字：标点不会出现在行首。",
        "「ゲームを始めましょう。」と彼女は言った。チームを選んで、<b>バトル</b>へ！",
        "Zażółć gęślą jaźń · Ελληνικά · Русский · Tiếng Việt",
        "한국어도 쓸 수 있습니다. 😀🎮🏆❤️🔥",
        "A player's name: " + Markup.Literal("<size=90>boss</size>") + " <size=0.5>large</size> again small",
    ];

    protected override void OnCreate()
    {
        new SceneNode("Camera", SceneNode).Add<Camera>().Background = Theme.Backdrop;
        var top = 4.5f;
        foreach (var text in Texts)
        {
            var size = TextLayout.Measure(text, new(0.36f, Wrap: true), Width);
            var box = Add<SpriteRenderer>(new(-7.4f, top - size.Y / 2));
            (box.Sprite, box.Mode, box.Color) = (Shapes.Round, SpriteMode.Sliced, Theme.Raised);
            box.Size = size + new Vector2(0.3f, 0.2f);
            box.SceneNode.LocalPosition += new Vector3(size.X / 2, 0, 0);
            Write(text, new(-7.4f, top), 0.36f).WrapAt = Width;
            top -= size.Y + 0.4f;
        }

        var sizes = new[] { 0.2f, 0.27f, 0.37f, 0.6f, 1.1f };
        top = 4.3f;
        foreach (var size in sizes)
        {
            Write("Skirmish 战斗", new(0.6f, top), size);
            (var outlined, top) = (Write("Skirmish 战斗", new(0.6f, top - size * 1.15f), size), top - size * 2.5f);
            (outlined.Outline, outlined.Color) = (size * 0.08f, Theme.Accent);
        }
    }

    private TextRenderer Write(string text, Vector2 position, float size)
    {
        var renderer = Add<TextRenderer>(position);
        (renderer.Text, renderer.Size, renderer.Color) = (text, size, Theme.Text);
        (renderer.Pivot, renderer.SortingOrder) = (new(0, 1), 1);
        return renderer;
    }

    private T Add<T>(Vector2 position) where T : Component, new() =>
        new SceneNode(typeof(T).Name, SceneNode) { LocalPosition = new(position, 0) }.Add<T>();
}
