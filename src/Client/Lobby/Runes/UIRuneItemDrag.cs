namespace Skirmish.Client;

/// <summary>Lets a charm be dragged to a pocket by its icon.</summary>
public sealed class UIRuneItemDrag : Component, IDragged
{
    // The dragged icons by pointer id, for multi-touch.
    private readonly Dictionary<int, SceneNode> _carried = [];

    /// <summary>0 disables dragging.</summary>
    public uint Rune { get; set; }

    void IDragged.OnDragBegin(Pointer pointer)
    {
        if (Rune == 0 || SceneNode.GetAbove<Canvas>() is not { } canvas)
            return;
        var ghost = new SceneNode("DragIcon");
        ghost.SetParent(canvas.SceneNode);
        ghost.Add<Rectangle>().SizeDelta = SceneNode.Rectangle!.Size;
        var image = ghost.Add<Image>();
        image.Sprite = SceneNode.Get<Image>()!.Sprite;
        image.KeepAspect = true;
        image.Touch = false;
        _carried[pointer.Id] = ghost;
        Follow(pointer);
    }

    void IDragged.OnDrag(Pointer pointer) => Follow(pointer);

    void IDragged.OnDragEnd(Pointer pointer)
    {
        if (_carried.Remove(pointer.Id, out var ghost))
            DestroyNow(ghost);
    }

    protected override void OnDisable()
    {
        foreach (var ghost in _carried.Values)
            DestroyNow(ghost);
        _carried.Clear();
    }

    private void Follow(Pointer pointer)
    {
        if (_carried.TryGetValue(pointer.Id, out var ghost) && ghost && ghost.Parent is { Rectangle: { } area })
            ghost.LocalPosition = new(pointer.PositionOn(area), 0);
    }
}
