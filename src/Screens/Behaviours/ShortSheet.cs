namespace Skirmish.Screens;

/// <summary>
/// A sheet with a list ends below the last row, as long as all rows fit. One in the middle of the screen stays there, any other hangs.
/// </summary>
public sealed class ShortSheet : Component
{
    private const float Noticeable = 0.5f;

    /// <summary>Never lower than this, so that there is room for a word where nothing is listed.</summary>
    public float Least = 200;

    private ScrollView? _list;

    // As in the template.
    private float _high;

    private Rectangle Sheet => SceneNode.Rectangle!;

    protected override void OnCreate()
    {
        _list = SceneNode.GetBelow<ScrollView>(inactive: true);
        _high = Sheet.SizeDelta.Y;
        if (Sheet.AnchorMin.Y != Sheet.AnchorMax.Y)
            Sheet.MovePivot(Sheet.Pivot with { Y = 1 });
    }

    protected override void OnLateUpdate()
    {
        if (!_list || !_list.Content)
            return;
        var most = Sheet.Size.Y + _high - Sheet.SizeDelta.Y;
        var wanted = MathF.Ceiling(Sheet.Size.Y - _list.SceneNode.Rectangle!.Size.Y + _list.Content.Size.Y) + 1;
        var height = Math.Clamp(wanted, Math.Min(Least, most), most);
        if (Math.Abs(height - Sheet.Size.Y) > Noticeable)
            Sheet.Resize(Sheet.Size with { Y = height });
    }
}
