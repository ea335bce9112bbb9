/*
 * Describes one state of a trigger; a negative Next means none follows.
 */
namespace Skirmish.Battle;

public class TriggerItem
{
    public FunctionRes[] Fns = [];
    public uint BuffId;
    public uint SeqId;
    public bool CanBreak = true;
    public int Next = -1;
}
