namespace Skirmish.Battle;

/// <summary>Base class of areas that run functions on entities that enter, stay or leave.</summary>
public abstract class ComFunctionArea<TMeta> : ComBase<TMeta>, IFrameUpdator
    where TMeta : ResFunctionArea, new()
{
    private readonly Action<ComGameUnit, Entity?> _onOwnerDead;
    private PoolObjectHandle<ComGameUnit> _owner;
    private int _startFrame;

    protected ComFunctionArea() => _onOwnerDead = (_, _) => Entity.DestroySelf();

    /// <summary>Milliseconds since the area was created, including the time while it was disabled.</summary>
    protected int AgeMs => FrameSynchr.MsSince(_startFrame);

    public abstract void UpdateFrame();

    protected override void Warmup(TMeta meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.EnterFunc, skinId);
        Warmupper.WarmupFunction(meta.StayFunc, skinId);
        Warmupper.WarmupFunction(meta.ExitFunc, skinId);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _startFrame = FrameSynchr.CurrentFrame;
        _owner = Meta.DestroyWhenOwnerDead ? Entity.DirectOwner?.Unit : null;
        _owner.Value?.DeathCallback += _onOwnerDead;
    }

    protected override void OnUninitialize()
    {
        _owner.Value?.DeathCallback -= _onOwnerDead;
        _owner = default;
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);

    protected void Exec(FunctionRes[] functions, Entity? target) =>
        FunctionManager.ExecFunction(functions, Entity.GameContext, Entity, target);
}

public class ResFunctionArea
{
    public bool DestroyWhenOwnerDead;
    public FunctionRes[] EnterFunc = [];

    /// <summary>The interval between two runs of <see cref="StayFunc"/>. If it is 0, that never runs.</summary>
    public int StayFuncIntervalMs;
    public FunctionRes[] StayFunc = [];
    public FunctionRes[] ExitFunc = [];
}
