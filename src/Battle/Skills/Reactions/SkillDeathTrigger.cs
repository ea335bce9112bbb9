/*
 * Reacts to the owner's death callback by running a list of functions and then, if one is
 * configured, a function sequence. Both receive the owner and the causer of the death. The skill's
 * state plays no part, so a cooldown does not hold back the reaction.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions each time its owner dies.</summary>
[ResMeta(typeof(SkillDeathTriggerMeta))]
public sealed class SkillDeathTrigger : PassiveSkill
{
    private readonly Action<ComGameUnit, Entity?> _onDeath;

    public SkillDeathTrigger() => _onDeath = OnDeath;

    private SkillDeathTriggerMeta Meta => (SkillDeathTriggerMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunction(Meta.Fns, skinId);
        Warmupper.WarmupFunctionSeq(Meta.SeqId, skinId);
    }

    protected override void OnInitialize() => Entity.Unit!.DeathCallback += _onDeath;
    protected override void OnUninitialize() => Entity.Unit!.DeathCallback -= _onDeath;

    private void OnDeath(ComGameUnit unit, Entity? causer)
    {
        // The causer is the target here and may be null, so the configured functions have to cope
        // with a missing target.
        FunctionManager.ExecFunction(Meta.Fns, Entity.GameContext, Entity, causer);
        if (Meta.SeqId == 0)
            return;

        // The sequence finds the owner in entity slot 0 and the causer, possibly null, in slot 1.
        var param = FsParam.Alloc();
        param.SetEntity(0, Entity);
        param.SetEntity(1, causer);
        Entity.GameContext.FuncSeqMgr.ExecFunctionSeq(Meta.SeqId, param, Entity.SkinId);
    }
}

public class SkillDeathTriggerMeta
{
    public FunctionRes[] Fns = [];
    [ResId(typeof(FunctionSeqRes))] public uint SeqId;
}
