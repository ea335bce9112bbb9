/*
 * Holds what AttackTriger.Process runs: functions directly, a sequence by id.
 */
namespace Skirmish.Battle;

public class AttackTriggerRes
{
    public FunctionRes[] Fns = [];
    [ResId(typeof(FunctionSeqRes))] public uint SeqId;
}
