namespace Skirmish.Battle;

/// <summary>A hook that flies out and pulls back what it hits, or pulls its owner there.</summary>
[ResMeta(typeof(ResMetaHook))]
[DynMeta(typeof(ComHookDynMeta))]
[RequireCom(typeof(ComPhysics2D))]
public sealed partial class ComHook : ComBase<ResMetaHook>, IFrameUpdator
{
    /// <summary>Called with the hook and the entity that it caught.</summary>
    public Action<ComHook, Entity>? HookEntityCallback;

    private readonly Action<SimCollider, CollisionPair> _onCollision;
    private HookState _state;

    // The remaining frames of the way out or back.
    private int _leftFrame;

    public ComHook() => _onCollision = OnCollision;

    private enum HookState
    {
        Forward,
        Backward,
        Finish,
    }

    /// <summary>The top entity of the owner chain.</summary>
    private Entity? Owner => Entity.DirectOwner.GetOwnerEntity();
    private ComTransform2D Transform => Entity.Transform2D;
    private SimCollider Collider => Entity.Physics2D!.MainCollider;
    private long FrameSeconds => FrameSynchr.FixedSecondPerFrame();

    public void UpdateFrame()
    {
        switch (_state)
        {
            case HookState.Forward: UpdateForward(); break;
            case HookState.Backward: UpdateBackward(); break;
        }
    }

    protected override void Warmup(ResMetaHook meta, uint skinId)
    {
        foreach (var item in meta.EntActions)
            Warmup(item.Action, skinId);

        foreach (var item in meta.TerrainActions)
            Warmup(item.Action, skinId);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        HookEntityCallback = null;
        var dynMeta = createInfo.GetMeta<ComHookDynMeta>();
        _dir = dynMeta?.Dir.Normalized ?? Vector2d.Up;
        _lockTarget = dynMeta?.LockTarget ?? default;
        _leftFrame = GetFrames(Meta.MaxDistance, Meta.PushSpeed) + 1;
        _state = HookState.Forward;
        _action = null;
        _hookTarget = _pulled = default;
        Entity.Physics2D!.CollisionEvent += _onCollision;
    }

    // Release the caught entity if the hook is destroyed early.
    protected override void OnUninitialize()
    {
        Entity.Physics2D!.CollisionEvent -= _onCollision;
        if (_state == HookState.Backward)
            EndHookBack();

        _lockTarget = _hookTarget = default;
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);

    private int GetFrames(long distance, long speed) => (int)FixedMath.Quotient(distance * 1000, speed * FrameSynchr.MsPerFrame);

    private static void Warmup(HookAction action, uint skinId)
    {
        Warmupper.WarmupFunction(action.Fn, skinId);
        Warmupper.WarmupFunction(action.FnEnd, skinId);
    }
}
