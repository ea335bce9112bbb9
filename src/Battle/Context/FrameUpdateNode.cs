namespace Skirmish.Battle;

/// <summary>A callback in the list of frame updates, which is sorted by ascending priority.</summary>
public sealed class FrameUpdateNode
{
    public FrameUpdateNode? Next;
    public bool Removed;
    public int Priority;
    public Action? Callback;
}
