namespace Skirmish.Battle;

/// <summary>Brings the skill that runs the sequence closer to its next charge.</summary>
[ResMeta(typeof(FcReduceSkillCdMeta))]
public sealed class FcReduceSkillCd : OwnSkillClip<FcReduceSkillCd, FcReduceSkillCdMeta>
{
    protected override void Act(FunctionSeqSkillBase skill) => skill.ReduceCd(Meta.TimeMs, Meta.Ratio);
}

public class FcReduceSkillCdMeta : FunctionClipTickMeta
{
    public int TimeMs;

    /// <summary>Without a time: a share of the whole cool-down.</summary>
    public long Ratio;
}
