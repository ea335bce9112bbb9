namespace Skirmish.Scenes;

/// <summary>A virtualized list of ten thousand lines, and a horizontal strip of cards.</summary>
public sealed class Scrolling : Showcase
{
    private const int Count = 10_000;
    private const float LineHeight = 36;

    private readonly List<Label> _lines = [];
    private ScrollView _list;

    protected override void OnCreate()
    {
        SceneNode.Add<Canvas>();
        MakeList();
        MakeStrip();
    }

    private void MakeList()
    {
        _list = AddView("List", new(-230, 0), new(400, 432));
        var content = Add<Rectangle>("Lines", _list.SceneNode, default, new(400, Count * LineHeight));
        for (var i = 0; i <= 432 / LineHeight; i++)
        {
            var line = Add<Label>("Line", content.SceneNode, default, new(368, LineHeight));
            (line.SceneNode.Rectangle!.AnchorMin, line.SceneNode.Rectangle!.AnchorMax) = (new(0.5f, 1), new(0.5f, 1));
            line.Align = Align.Left;
            _lines.Add(line);
        }
        _list.Change.Add(Fill);
        Fill();
    }

    /// <summary>Reuses the visible labels: each one shows the number of its current line.</summary>
    private void Fill()
    {
        var first = Math.Clamp((int)(_list.Offset.Y / LineHeight), 0, Count - _lines.Count);
        for (var i = first; i < first + _lines.Count; i++)
        {
            var line = _lines[i % _lines.Count];
            line.Text = $"{i + 1:N0}";
            line.Color = i % 10 == 9 ? Theme.Accent : Theme.Text;
            line.SceneNode.Rectangle!.AnchoredPosition = new(0, -(i + 0.5f) * LineHeight);
        }
    }

    private void MakeStrip()
    {
        var strip = AddView("Strip", new(230, 120), new(400, 192));
        (strip.Horizontal, strip.Vertical) = (true, false);
        var row = Add<Row>("Cards", strip.SceneNode, default, new(400, 192));
        row.Pad = new(16);
        for (var i = 0; i < 12; i++)
        {
            var card = Add<Image>("Card", row.SceneNode, default, new(120, 160));
            (card.Sprite, card.Color) = (Shapes.Round, i % 2 == 0 ? Theme.Primary : Theme.Raised);
            card.SceneNode.Add<Button>();
            Add<Label>("Number", card.SceneNode, default, new(120, 160)).Text = $"{i + 1}";
        }
    }

    private ScrollView AddView(string name, Vector2 position, Vector2 size)
    {
        var background = Add<Image>(name, SceneNode, position, size);
        (background.Sprite, background.Color) = (Shapes.Round, Theme.Panel);
        return Add<ScrollView>("View", background.SceneNode, default, size);
    }
}
