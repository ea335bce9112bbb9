namespace Skirmish.Battle;

/// <summary>Runs functions and a sequence when an attack hits.</summary>
public abstract class HitTriggerAction<TMeta> : TalentAction<TMeta>
    where TMeta : TaHurtTriggerMeta, new()
{
    protected override void Warmup(TMeta meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.Fns, skinId);
        Warmupper.WarmupFunctionSeq(meta.SeqId, skinId);
    }

    protected void Trigger(Entity? target, Entity? source, in AttackInfo info)
    {
        var context = Entity.GameContext;
        FunctionManager.ExecFunction(Meta.Fns, context, Entity, target);
        context.FuncSeqMgr.ExecHitSeq(Meta.SeqId, Entity, source, target, info.Attacker, info.Damage);
    }
}
