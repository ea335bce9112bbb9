namespace Skirmish.Battle;

/// <summary>Does something more at some hits.</summary>
public abstract class HitTriggerAction<TMeta> : TalentAction<TMeta>
    where TMeta : TaHurtTriggerMeta, new()
{
    public override void Warmup(TalentActionRes res, uint skinId)
    {
        var meta = (TaHurtTriggerMeta)res.Meta!;
        Warmupper.WarmupFunction(meta.Fns, skinId);
        Warmupper.WarmupFunctionSeq(meta.SeqId, skinId);
    }

    protected void Trigger(Entity? target, Entity? source, in AttackInfo info)
    {
        var context = Entity.GameContext;
        FunctionManager.ExecFunction(Meta.Fns, context, Entity, target);
        if (Meta.SeqId == 0)
            return;

        var param = FsParam.Alloc();
        param.SetEntity(0, Entity);
        param.SetEntity(1, source);
        param.SetEntity(2, target);
        param.SetEntity(3, info.Attacker);
        param.SetLong(0, info.Damage);
        context.FuncSeqMgr.ExecFunctionSeq(Meta.SeqId, param, Entity.SkinId);
    }
}
