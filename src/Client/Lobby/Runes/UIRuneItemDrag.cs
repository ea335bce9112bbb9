namespace Skirmish.Client;

/// <summary>Lets the player drag a charm to a pocket. A copy of its icon follows the pointer.</summary>
public sealed class UIRuneItemDrag : Component, IDragged
{
    // The copies of the icon by pointer id, for multi-touch.
    private readonly Dictionary<int, SceneNode> _draggedIcons = [];

    /// <summary>0 disables dragging.</summary>
    public uint Rune { get; set; }

    void IDragged.OnDragBegin(Pointer pointer)
    {
        if (Rune == 0 || SceneNode.GetAbove<Canvas>() is not { } canvas)
            return;
        var icon = new SceneNode("DragIcon");
        icon.SetParent(canvas.SceneNode);
        icon.Add<Rectangle>().SizeDelta = SceneNode.Rectangle!.Size;
        var image = icon.Add<Image>();
        image.Sprite = SceneNode.Get<Image>()!.Sprite;
        image.KeepAspect = true;
        image.Touch = false;
        _draggedIcons[pointer.Id] = icon;
        Follow(pointer);
    }

    void IDragged.OnDrag(Pointer pointer) => Follow(pointer);

    void IDragged.OnDragEnd(Pointer pointer)
    {
        if (_draggedIcons.Remove(pointer.Id, out var icon))
            DestroyNow(icon);
    }

    protected override void OnDisable()
    {
        foreach (var icon in _draggedIcons.Values)
            DestroyNow(icon);
        _draggedIcons.Clear();
    }

    private void Follow(Pointer pointer)
    {
        if (_draggedIcons.TryGetValue(pointer.Id, out var icon) && icon && icon.Parent is { Rectangle: { } area })
            icon.LocalPosition = new(pointer.PositionOn(area), 0);
    }
}
