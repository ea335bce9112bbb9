namespace Skirmish.Battle;

/// <summary>
/// The targets of a switch: map ids, and the states that their triggers get when it turns on and off. With -1, the states do not change and
/// the functions do not run.
/// </summary>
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
