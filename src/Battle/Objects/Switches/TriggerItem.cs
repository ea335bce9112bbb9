namespace Skirmish.Battle;

public class TriggerItem
{
    public FunctionRes[] Fns = [];
    [ResId(typeof(BuffRes))] public uint BuffId;
    [ResId(typeof(FunctionSeqRes))] public uint SeqId;
    public bool CanBreak = true;

    /// <summary>The index of the state that follows. -1 for none.</summary>
    public int Next = -1;
}
