namespace Skirmish.Engine;

// Activating a tree has two phases: first every OnCreate, then every OnEnable. These methods may change the tree. So each node
// checks its state again after a call, and lists that have changed are enumerated again.
public sealed partial class SceneNode
{
    private enum ActivationState { Asleep, Created, Awake }

    private ActivationState _state;

    /// <summary>Whether the node itself is active, independent of its parents.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>True if the node and all its parents are active, and it is part of the scene.</summary>
    public bool Active
    {
        get
        {
            var node = this;
            while (node is { ActiveSelf: true, IsBeingDestroyed: false, Parent: not null })
                node = node.Parent;
            return node is { ActiveSelf: true, IsBeingDestroyed: false, _template: false };
        }
    }

    internal bool Awake => _state == ActivationState.Awake;

    public void SetActive(bool on)
    {
        if (ActiveSelf == on)
            return;
        ActiveSelf = on;
        Refresh();
    }

    private void Refresh()
    {
        var parentState = Parent ? Parent._state : _template ? ActivationState.Asleep : ActivationState.Awake;
        if (!ActiveSelf || parentState == ActivationState.Asleep)
            Sleep();
        else if (parentState == ActivationState.Awake)
            EnableAll();
        // Otherwise the parent is being activated, and will activate this node.
    }

    private void CreateAll()
    {
        if (!ActiveSelf || IsBeingDestroyed || _state != ActivationState.Asleep)
            return;

        _state = ActivationState.Created;
        foreach (var component in _components.Restarting)
        {
            component.CreateOnce();
            if (_state != ActivationState.Created)
                return;
        }
        foreach (var child in _children.Restarting)
        {
            child.CreateAll();
            if (_state != ActivationState.Created)
                return;
        }
    }

    private void EnableAll()
    {
        CreateAll();
        if (_state != ActivationState.Created)
            return;

        _state = ActivationState.Awake;
        foreach (var component in _components.Restarting)
        {
            component.SwitchOn();
            if (!Awake)
                return;
        }
        foreach (var child in _children.Restarting)
        {
            child.EnableAll();
            if (!Awake)
                return;
        }
    }

    private void Sleep()
    {
        if (_state == ActivationState.Asleep)
            return;

        _state = ActivationState.Asleep;
        foreach (var component in _components.Restarting)
        {
            component.SwitchOff();
            component.StopRoutines();
            if (_state != ActivationState.Asleep)
                return;
        }
        foreach (var child in _children.Restarting)
        {
            child.Sleep();
            if (_state != ActivationState.Asleep)
                return;
        }
    }
}
