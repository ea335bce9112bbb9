/*
 * Runs the follow-up of a hit: first the record's functions, then, unless SeqId is 0, a function
 * sequence.
 */
namespace Skirmish.Battle;

/// <summary>What else happens when an attack hits.</summary>
public struct AttackTriger
{
    public uint Id;
    public PoolObjectHandle<Entity> Owner;
    public AttackTriggerRes Res;

    public readonly void Process(Entity atker, Entity target, long atkPoint, long damage)
    {
        var context = target.GameContext;
        FunctionManager.ExecFunction(Res.Fns, context, atker, target);
        if (Res.SeqId == 0)
            return;

        var param = FsParam.Alloc();
        // The sequence reads its arguments by slot: entities 0 to 2 are owner, attacker and
        // target, long 0 is the damage.
        param.SetEntity(0, Owner);
        param.SetEntity(1, atker);
        param.SetEntity(2, target);
        param.SetLong(0, damage);
        context.FuncSeqMgr.ExecFunctionSeq(Res.SeqId, param, Owner.Value?.SkinId ?? 0);
    }
}
