namespace Skirmish.Battle;

/// <summary>Runs functions and a sequence when its owner deals damage.</summary>
[ResMeta(typeof(BaDamageTriggerMeta))]
public sealed class BaDamageTrigger : DamageBuffAction<BaDamageTriggerMeta>
{
    protected override void React(Entity? causer, Entity target, in AttackInfo info)
    {
        // The functions may end the buff.
        var (owner, seqId) = (Owner, Meta.SeqId);
        FunctionManager.ExecFunction(Meta.Fns, owner.GameContext, owner, target);
        if (seqId == 0)
            return;

        var param = FsParam.Alloc();
        param.SetEntity(0, owner);
        param.SetEntity(1, causer);
        param.SetEntity(2, target);
        param.SetEntity(3, info.Attacker);
        param.SetLong(0, info.Damage);
        owner.GameContext.FuncSeqMgr.ExecFunctionSeq(seqId, param, owner.SkinId);
    }
}

public class BaDamageTriggerMeta : DamageBuffActionMeta
{
    public FunctionRes[] Fns = [];
    [ResId(typeof(FunctionSeqRes))] public uint SeqId;
}
