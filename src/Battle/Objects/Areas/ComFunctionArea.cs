namespace Skirmish.Battle;

/// <summary>An area with functions for whoever enters it, stays in it and leaves it.</summary>
public abstract class ComFunctionArea<TMeta> : ComBase, IFrameUpdator
    where TMeta : ResFunctionArea
{
    private readonly Action<ComGameUnit, Entity?> _onOwnerDead;
    private PoolObjectHandle<ComGameUnit> _owner;
    private int _startFrame;

    protected ComFunctionArea() => _onOwnerDead = (_, _) => Entity.DestroySelf();

    protected TMeta Meta { get; private set; } = null!;

    /// <summary>Counts from the creation, whether the area is enabled or not.</summary>
    protected int AgeMs => FrameSynchr.MsSince(_startFrame);

    public abstract void UpdateFrame();

    public override void Warmup(object? resMeta, uint skinId)
    {
        if (resMeta is not ResFunctionArea meta)
            return;

        Warmupper.WarmupFunction(meta.EnterFunc, skinId);
        Warmupper.WarmupFunction(meta.StayFunc, skinId);
        Warmupper.WarmupFunction(meta.ExitFunc, skinId);
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        Meta = (TMeta)resMeta!;
        _startFrame = FrameSynchr.CurrentFrame;
        _owner = Meta.DestroyWhenOwnerDead ? Entity.DirectOwner?.Unit : null;
        _owner.Value?.DeathCallback += _onOwnerDead;
    }

    protected override void OnUninitialize()
    {
        _owner.Value?.DeathCallback -= _onOwnerDead;
        _owner = default;
        Meta = null!;
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);

    protected void Exec(FunctionRes[] functions, Entity? target) =>
        FunctionManager.ExecFunction(functions, Entity.GameContext, Entity, target);
}

public class ResFunctionArea
{
    public bool DestroyWhenOwnerDead;
    public FunctionRes[] EnterFunc = [];

    /// <summary>0 for none.</summary>
    public int StayFuncIntervalMs;
    public FunctionRes[] StayFunc = [];
    public FunctionRes[] ExitFunc = [];
}
