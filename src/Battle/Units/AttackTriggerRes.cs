/*
 * Settings for AttackTriger. A SeqId of 0 means no sequence.
 */
namespace Skirmish.Battle;

public class AttackTriggerRes
{
    public FunctionRes[] Fns = [];
    public uint SeqId;
}
