namespace Skirmish.Battle;

/// <summary>Runs its sequence once for each trigger.</summary>
[ResMeta(typeof(SkillTriggerPassiveSkillMeta))]
public sealed class SkillTriggerPassiveSkill : TriggeredSequenceSkill
{
    protected override bool HasEnoughTriggers => TriggerCnt >= 1;
    private SkillTriggerPassiveSkillMeta Meta => (SkillTriggerPassiveSkillMeta)Res.Meta!;

    public override void Trigger(int cnt)
    {
        if (Meta.MaxTriggerCnt == 0)
            TriggerCnt += cnt;
        else if (TriggerCnt < Meta.MaxTriggerCnt)
            TriggerCnt = Math.Clamp(TriggerCnt + cnt, 0, Meta.MaxTriggerCnt);
    }

    protected override void ConsumeTriggers() => TriggerCnt--;
}

public class SkillTriggerPassiveSkillMeta : TriggeredSequenceMeta
{
    /// <summary>The maximum number of pending triggers. 0 for unlimited.</summary>
    public int MaxTriggerCnt;
}
