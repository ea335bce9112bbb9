namespace Skirmish.Client;

/// <summary>A charm that can be taken by its picture and carried to a pocket.</summary>
public sealed class UIRuneItemDrag : Component, IDragged
{
    // Each finger carries its own.
    private readonly Dictionary<int, SceneNode> _carried = [];

    /// <summary>0: there is nothing to carry.</summary>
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
