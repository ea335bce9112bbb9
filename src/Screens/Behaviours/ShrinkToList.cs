namespace Skirmish.Screens;

/// <summary>
/// Shrinks a panel to the height of its list, if all rows fit. A centered panel stays centered, others keep their upper edge.
/// </summary>
public sealed class ShrinkToList : Component
{
    private const float MinDifference = 0.5f;

    /// <summary>The minimum height, which leaves room for a message if the list is empty.</summary>
    public float MinHeight = 200;

    private ScrollView? _list;

    // The height in the template.
    private float _templateHeight;

    private Rectangle Panel => SceneNode.Rectangle!;

    protected override void OnCreate()
    {
        _list = SceneNode.GetBelow<ScrollView>(inactive: true);
        _templateHeight = Panel.SizeDelta.Y;
        if (Panel.AnchorMin.Y != Panel.AnchorMax.Y)
            Panel.MovePivot(Panel.Pivot with { Y = 1 });
    }

    protected override void OnLateUpdate()
    {
        if (!_list || !_list.Content)
            return;
        var maxHeight = Panel.Size.Y + _templateHeight - Panel.SizeDelta.Y;
        var fittingHeight = MathF.Ceiling(Panel.Size.Y - _list.SceneNode.Rectangle!.Size.Y + _list.Content.Size.Y) + 1;
        var height = Math.Clamp(fittingHeight, Math.Min(MinHeight, maxHeight), maxHeight);
        if (Math.Abs(height - Panel.Size.Y) > MinDifference)
            Panel.Resize(Panel.Size with { Y = height });
    }
}
