/*
 * Runs an extra effect in two steps: first the functions of its record, then the hit sequence,
 * which also receives the trigger's owner and the damage.
 */
namespace Skirmish.Battle;

/// <summary>An additional effect of attacks that hit.</summary>
public struct AttackTriger
{
    public uint Id;
    public PoolObjectHandle<Entity> Owner;
    public AttackTriggerRes Res;

    public readonly void Process(Entity atker, Entity target, long atkPoint, long damage)
    {
        var context = target.GameContext;
        FunctionManager.ExecFunction(Res.Fns, context, atker, target);
        context.FuncSeqMgr.ExecHitSeq(Res.SeqId, Owner, atker, target, null, damage);
    }
}
