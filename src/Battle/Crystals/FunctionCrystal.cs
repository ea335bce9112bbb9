namespace Skirmish.Battle;

/// <summary>Does something whenever something happens.</summary>
public abstract class FunctionCrystal<TMeta> : Crystal<TMeta>
    where TMeta : FunctionCrystalMeta
{
    public override void Warmup(CrystalLevelRes res, uint skinId) =>
        Warmupper.WarmupFunction(((FunctionCrystalMeta)res.Meta!).Fn, skinId);

    protected void Exec(Entity? target) => FunctionManager.ExecFunction(Meta.Fn, Context, Entity, target);
}

public abstract class FunctionCrystalMeta
{
    public FunctionRes[] Fn = [];
}
