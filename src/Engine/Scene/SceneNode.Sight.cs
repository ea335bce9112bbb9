namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    private int _lastSeen;

    /// <summary>Some camera sees a renderer of this node.</summary>
    public bool IsSeen { get; private set; }

    /// <summary>Tells the components, once a frame however many cameras look. True when the node has just come into sight.</summary>
    internal bool See(int frame)
    {
        if (_lastSeen == frame)
            return false;
        _lastSeen = frame;
        var isNew = !IsSeen;
        IsSeen = true;
        if (isNew)
            Tell(Hook.Seen);
        Tell(Hook.WillRender);
        return isNew;
    }

    /// <summary>True when no camera has seen the node in this frame.</summary>
    internal bool LoseSight(int frame)
    {
        if (_lastSeen == frame)
            return false;
        IsSeen = false;
        Tell(Hook.Unseen);
        return true;
    }
}
