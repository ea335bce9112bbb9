namespace Skirmish.Battle;

/// <summary>Functions that run on one placed unit when it dies and again when it has finished dying.</summary>
public class DynUnitMeta : DynMeta
{
    public FunctionRes[] DeadFunc = [];

    public override void Warmup(uint skinId) => Warmupper.WarmupFunction(DeadFunc, skinId);
}
