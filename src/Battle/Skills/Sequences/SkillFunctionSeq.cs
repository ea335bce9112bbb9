namespace Skirmish.Battle;

/// <summary>Runs a single sequence per cast.</summary>
[ResMeta(typeof(SkillFunctionSeqMeta))]
public class SkillFunctionSeq : SequenceSkill
{
    public override bool ShowCancelIcon => Receiver?.Meta.ShowCancelIcon ?? false;
    public override Vector2d CurrentDir => RunningSeq?.Param.GetVector(0) ?? TargetDir;

    protected override SequenceCast Cast => Meta;
    protected override bool StopOnDeath => Meta.StopOnDeath;

    private SkillFunctionSeqMeta Meta => (SkillFunctionSeqMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunctionSeq(Meta.FcId, skinId);
    }
}
