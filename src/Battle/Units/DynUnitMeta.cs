namespace Skirmish.Battle;

/// <summary>Functions of a single map unit. They run when it dies, and again when its death has ended.</summary>
public class DynUnitMeta : DynMeta
{
    public FunctionRes[] DeadFunc = [];

    public override void Warmup(uint skinId) => Warmupper.WarmupFunction(DeadFunc, skinId);
}
