/*
 * Plain data: a list of target ids, and an index and a function list each for on and off.
 */
namespace Skirmish.Battle;

public class DynMetaSwitch : DynMeta
{
    public uint[] TargetList = [];
    public int OnTgrIdx = 1;
    public int OffTgrIdx = -1;
    public FunctionRes[] OnFunc = [];
    public FunctionRes[] OffFunc = [];
}
