namespace Skirmish.Battle;

/// <summary>Runs functions when an event occurs.</summary>
public abstract class FunctionCrystal<TMeta> : Crystal<TMeta>
    where TMeta : FunctionCrystalMeta
{
    protected override void Warmup(TMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Fn, skinId);

    protected void Exec(Entity? target) => FunctionManager.ExecFunction(Meta.Fn, Context, Entity, target);
}

public abstract class FunctionCrystalMeta
{
    public FunctionRes[] Fn = [];
}
