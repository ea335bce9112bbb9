namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    private int _lastSeen;

    /// <summary>True if a camera sees a renderer of this node.</summary>
    public bool IsSeen { get; private set; }

    /// <summary>
    /// Raises the visibility events, once per frame for all cameras. Returns true if the node has just become visible.
    /// </summary>
    internal bool MarkSeen(int frame)
    {
        if (_lastSeen == frame)
            return false;
        _lastSeen = frame;
        var isNew = !IsSeen;
        IsSeen = true;
        if (isNew)
            CallComponents(Hook.Seen);
        CallComponents(Hook.WillRender);
        return isNew;
    }

    /// <summary>Returns true if no camera has seen the node in this frame.</summary>
    internal bool HideIfUnseen(int frame)
    {
        if (_lastSeen == frame)
            return false;
        IsSeen = false;
        CallComponents(Hook.Unseen);
        return true;
    }
}
