namespace Skirmish.Battle;

/// <summary>Runs functions and a sequence when the owner deals damage.</summary>
[ResMeta(typeof(BaDamageTriggerMeta))]
public sealed class BaDamageTrigger : DamageBuffAction<BaDamageTriggerMeta>
{
    protected override void React(Entity? causer, Entity target, in AttackInfo info)
    {
        // The functions may end the buff.
        var (owner, seqId) = (Owner, Meta.SeqId);
        FunctionManager.ExecFunction(Meta.Fns, owner.GameContext, owner, target);
        owner.GameContext.FuncSeqMgr.ExecHitSeq(seqId, owner, causer, target, info.Attacker, info.Damage);
    }
}

public class BaDamageTriggerMeta : DamageBuffActionMeta
{
    public FunctionRes[] Fns = [];
    [ResId(typeof(FunctionSeqRes))] public uint SeqId;
}
