namespace Skirmish.Battle;

/// <summary>Reduces the cooldown of the skill that runs the sequence.</summary>
[ResMeta(typeof(FcReduceSkillCdMeta))]
public sealed class FcReduceSkillCd : OwnSkillClip<FcReduceSkillCd, FcReduceSkillCdMeta>
{
    protected override void Apply(FunctionSeqSkillBase skill) => skill.ReduceCd(Meta.TimeMs, Meta.Ratio);
}

public class FcReduceSkillCdMeta : FunctionClipTickMeta
{
    public int TimeMs;

    /// <summary>The fraction of the total cooldown. Only used if there is no time.</summary>
    public long Ratio;
}
