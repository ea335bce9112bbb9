namespace Skirmish.Client;

/// <summary>Lets a charm be dropped on a pocket.</summary>
public sealed class UIRuneItemDrop : Component, IDropped
{
    private uint _slot;
    private Action<uint, uint>? _dropCallback;

    /// <param name="callback">Called with the slot number and the id of the charm.</param>
    public void SetPlace(uint slot, Action<uint, uint> callback) => (_slot, _dropCallback) = (slot, callback);

    void IDropped.OnDrop(Pointer pointer)
    {
        if (pointer.Dragged && pointer.Dragged.Get<UIRuneItemDrag>() is { Rune: not 0 } dragged)
            _dropCallback?.Invoke(_slot, dragged.Rune);
    }
}
