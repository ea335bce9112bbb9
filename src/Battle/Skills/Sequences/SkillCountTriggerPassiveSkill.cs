namespace Skirmish.Battle;

/// <summary>Runs a sequence after a given number of triggers. The count is shown as the level of a buff.</summary>
[ResMeta(typeof(SkillCountTriggerPassiveSkillMeta))]
public sealed class SkillCountTriggerPassiveSkill : TriggeredSequenceSkill
{
    protected override bool HasEnoughTriggers => TriggerCnt >= Meta.TriggerCnt;
    private SkillCountTriggerPassiveSkillMeta Meta => (SkillCountTriggerPassiveSkillMeta)Res.Meta!;

    public override void Trigger(int cnt)
    {
        if (HasEnoughTriggers)
            return;

        for (var i = 0; i < cnt && Meta.BuffResId != 0; i++)
            Entity.Buff.IncBuffLevel(Meta.BuffResId, SkinId, Entity, 0);

        TriggerCnt += cnt;
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupBuff(Meta.BuffResId, skinId);
    }

    // Excess triggers are discarded.
    protected override void ConsumeTriggers()
    {
        TriggerCnt = 0;
        if (Meta.BuffResId != 0)
            Entity.Buff.RemoveBuff(Meta.BuffResId, Entity);
    }
}

public class SkillCountTriggerPassiveSkillMeta : TriggeredSequenceMeta
{
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public uint TriggerCnt = 1;
}
