namespace Skirmish.Client;

/// <summary>Lets a charm be dropped on a pocket.</summary>
public sealed class UIRuneItemDrop : Component, IDropped
{
    private uint _place;
    private Action<uint, uint>? _dropCallback;

    /// <param name="callback">Called with the slot number and the charm.</param>
    public void SetPlace(uint place, Action<uint, uint> callback) => (_place, _dropCallback) = (place, callback);

    void IDropped.OnDrop(Pointer pointer)
    {
        if (pointer.Dragged && pointer.Dragged.Get<UIRuneItemDrag>() is { Rune: not 0 } dragged)
            _dropCallback?.Invoke(_place, dragged.Rune);
    }
}
