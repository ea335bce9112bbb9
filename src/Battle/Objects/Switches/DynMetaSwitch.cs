namespace Skirmish.Battle;

/// <summary>What a placed switch drives: a state of the triggers under these map ids, for on and for off. -1 drives nothing.</summary>
public class DynMetaSwitch : DynMeta
{
    public uint[] TargetList = [];
    public int OnTgrIdx = 1;
    public int OffTgrIdx = -1;
    public FunctionRes[] OnFunc = [];
    public FunctionRes[] OffFunc = [];

    public override void Warmup(uint skinId)
    {
        Warmupper.WarmupFunction(OnFunc, skinId);
        Warmupper.WarmupFunction(OffFunc, skinId);
    }
}
