namespace Skirmish.Battle;

/// <summary>One callback of the frame list, which is kept in ascending priority.</summary>
public sealed class FrameUpdateNode
{
    public FrameUpdateNode? Next;
    public bool Removed;
    public int Priority;
    public Action? Callback;
}
