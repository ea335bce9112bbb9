namespace Skirmish.Battle;

/// <summary>Shows the remaining time of the clip on the skill's button.</summary>
[ResMeta(typeof(FcSkillEnergyShowMeta))]
public sealed class FcSkillEnergyShow : FunctionClip<FcSkillEnergyShow, FcSkillEnergyShowMeta>, ISkillEnergyShow
{
    public long EnergyRatio => GetTimeRatio(Res.StartTimeMs + DurationMs - Sequnece.CurrentLogicTimeMs);

    private FunctionSeqSkillBase? Skill => Meta.SkillIndex.GetObject<FunctionSeqSkillBase>(Param);

    public override void OnStart() => Skill?.BeginShowEnergy(this);
    public override void OnStop() => Skill?.EndShowEnergy(this);
}

public class FcSkillEnergyShowMeta
{
    public FsParamIndex SkillIndex;
}
