namespace Skirmish.Engine;

/// <summary>
/// Behaviour on a <see cref="SceneNode"/>. The engine calls the hooks below, each guarded: what one throws is logged and
/// the frame goes on.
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

    /// <summary>The component's own switch. It works only while its node is active too.</summary>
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

    /// <summary>Between <c>OnEnable</c> and <c>OnDisable</c>.</summary>
    internal bool IsOn { get; private set; }

    internal bool Started { get; private set; }

    /// <summary>The lists of the frame that hold the component.</summary>
    internal Hook Listed { get; set; }

    internal LateGroup LateGroup => _kind.Group;

    internal bool Has(Hook hook) => _kind.Has(hook);

    /// <summary>Once, when the node is active for the first time; for a copy, before its maker attaches and places it.</summary>
    protected virtual void OnCreate() { }

    /// <summary>Whenever the component begins to work: switched on, on an active node.</summary>
    protected virtual void OnEnable() { }

    protected virtual void OnDisable() { }

    /// <summary>Once, before the first update.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnUpdate() { }

    /// <summary>After all updates and routines: time passes for what the engine itself moves.</summary>
    private protected virtual void OnAnimate() { }

    protected virtual void OnLateUpdate() { }

    /// <summary>Before drawing, once a frame, when a camera sees the node.</summary>
    protected virtual void OnWillRender() { }

    /// <summary>The first camera begins to see the node.</summary>
    protected virtual void OnSeen() { }

    /// <summary>The last camera has lost sight of the node.</summary>
    protected virtual void OnUnseen() { }

    /// <summary>The node's rectangle has another size.</summary>
    protected virtual void OnResize() { }

    /// <summary>The window was minimised, or came back.</summary>
    protected virtual void OnPause(bool paused) { }

    /// <summary>The program is about to end.</summary>
    protected virtual void OnQuit() { }

    /// <summary>Once, if <see cref="OnCreate"/> ran.</summary>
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
        if (IsOn || Dying || !Enabled || !SceneNode.Awake)
            return;
        IsOn = true;
        Frame.Enlist(this);
        Join();
        Call(Hook.Enable);
    }

    /// <summary>For the engine's own kinds: enters the list that they are found by whenever they are on.</summary>
    private protected virtual void Join() { }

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

    private protected override void Die()
    {
        SwitchOff();
        StopRoutines();
        CancelDelays();
        if (_created)
            Call(Hook.Destroy);
        SceneNode.Forget(this);
    }
}
