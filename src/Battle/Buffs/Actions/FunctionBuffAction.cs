namespace Skirmish.Battle;

/// <summary>Runs functions when an event happens to the owner.</summary>
public abstract class FunctionBuffAction<TMeta> : BuffAction<TMeta>
    where TMeta : FunctionBuffActionMeta
{
    protected override void Warmup(TMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Fn, skinId);

    protected void Run(Entity? executor, Entity? target) =>
        FunctionManager.ExecFunction(Meta.Fn, Owner.GameContext, executor, target);

    /// <summary>For event handlers. An earlier listener of the same event may have ended the buff.</summary>
    protected void React()
    {
        if (IsActive)
            Run(Source, Owner);
    }
}

public abstract class FunctionBuffActionMeta
{
    public FunctionRes[] Fn = [];
}
