namespace Skirmish.Engine;

/// <summary>
/// Behavior of a <see cref="SceneNode"/>. The engine calls the methods below. Exceptions are logged, and the frame continues.
/// </summary>
[TypeRegister(typeof(Component), ignoreThisType: true)]
public abstract partial class Component : EngineObject
{
    private readonly ComponentKind _kind;
    private bool _created;

    protected Component()
    {
        _kind = ComponentKind.Of(GetType());
        Started = !_kind.Has(Hook.Start);
    }

    public SceneNode SceneNode { get; internal set; } = null!;

    public override string ObjectName
    {
        get => SceneNode ? SceneNode.ObjectName : GetType().Name;
        set => SceneNode.ObjectName = value;
    }

    /// <summary>Only has an effect while the node is active.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value)
                SwitchOn();
            else
                SwitchOff();
        }
    } = true;

    /// <summary>True between <c>OnEnable</c> and <c>OnDisable</c>.</summary>
    internal bool IsOn { get; private set; }

    internal bool Started { get; private set; }

    /// <summary>The update lists that contain the component.</summary>
    internal Hook ActiveHooks { get; set; }

    internal LateGroup LateGroup => _kind.Group;

    internal bool Has(Hook hook) => _kind.Has(hook);

    /// <summary>
    /// Called once, when the node becomes active for the first time. For an instance of a template, this happens before the caller
    /// sets its parent and position.
    /// </summary>
    protected virtual void OnCreate() { }

    /// <summary>Called whenever the component becomes enabled on an active node.</summary>
    protected virtual void OnEnable() { }

    protected virtual void OnDisable() { }

    /// <summary>Called once, before the first update.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnUpdate() { }

    /// <summary>Called after all updates and routines. For animations of the engine itself.</summary>
    private protected virtual void OnAnimate() { }

    protected virtual void OnLateUpdate() { }

    /// <summary>Called once per frame before drawing, if a camera sees the node.</summary>
    protected virtual void OnWillRender() { }

    /// <summary>Called when the node becomes visible for a camera.</summary>
    protected virtual void OnSeen() { }

    /// <summary>Called when the node is no longer visible for any camera.</summary>
    protected virtual void OnUnseen() { }

    /// <summary>Called when the size of the node's rectangle has changed.</summary>
    protected virtual void OnResize() { }

    /// <summary>Called when the window is minimized or restored.</summary>
    protected virtual void OnPause(bool paused) { }

    /// <summary>Called before the program exits.</summary>
    protected virtual void OnQuit() { }

    /// <summary>Called once, but only if <see cref="OnCreate"/> was called.</summary>
    protected virtual void OnDestroy() { }

    internal void Call(Hook hook)
    {
        if (!_kind.Has(hook))
            return;
        try
        {
            switch (hook)
            {
                case Hook.Create: OnCreate(); break;
                case Hook.Enable: OnEnable(); break;
                case Hook.Disable: OnDisable(); break;
                case Hook.Start: OnStart(); break;
                case Hook.Update: OnUpdate(); break;
                case Hook.Animate: OnAnimate(); break;
                case Hook.LateUpdate: OnLateUpdate(); break;
                case Hook.WillRender: OnWillRender(); break;
                case Hook.Seen: OnSeen(); break;
                case Hook.Unseen: OnUnseen(); break;
                case Hook.Resize: OnResize(); break;
                case Hook.Pause: OnPause(Frame.Paused); break;
                case Hook.Quit: OnQuit(); break;
                case Hook.Destroy: OnDestroy(); break;
            }
        }
        catch (Exception e)
        {
            Guard.Report(e, this);
        }
    }

    internal void CreateOnce()
    {
        if (_created)
            return;
        _created = true;
        Call(Hook.Create);
    }

    internal void SwitchOn()
    {
        if (IsOn || IsBeingDestroyed || !Enabled || !SceneNode.Awake)
            return;
        IsOn = true;
        Frame.AddUpdates(this);
        Register();
        Call(Hook.Enable);
    }

    /// <summary>Registers the component in the engine's own lists. Called whenever it becomes enabled.</summary>
    private protected virtual void Register() { }

    internal void SwitchOff()
    {
        if (!IsOn)
            return;
        IsOn = false;
        Call(Hook.Disable);
    }

    internal void Start()
    {
        if (!IsOn || Started)
            return;
        Started = true;
        Call(Hook.Start);
    }

    private protected override void FreeResources()
    {
        SwitchOff();
        StopRoutines();
        CancelDelays();
        if (_created)
            Call(Hook.Destroy);
        SceneNode.RemoveComponent(this);
    }
}
