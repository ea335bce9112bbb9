namespace Skirmish.Battle;

public class TriggerItem
{
    public FunctionRes[] Fns = [];
    [ResId(typeof(BuffRes))] public uint BuffId;
    [ResId(typeof(FunctionSeqRes))] public uint SeqId;
    public bool CanBreak = true;
    public int Next = -1;
}
