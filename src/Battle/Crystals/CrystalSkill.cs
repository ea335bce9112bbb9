namespace Skirmish.Battle;

/// <summary>Gives its entity a skill more for as long as it is worn.</summary>
[ResMeta(typeof(CrystalSkillMeta))]
public sealed class CrystalSkill : Crystal<CrystalSkillMeta>
{
    public override void Warmup(CrystalLevelRes res, uint skinId) =>
        Warmupper.WarmupSkill(((CrystalSkillMeta)res.Meta!).SkillId, skinId);

    protected override void OnAttach() => Entity!.Skill!.AddSkill(Meta.SkillId, false);
    protected override void OnDetach() => Entity!.Skill!.RemoveSkill(Meta.SkillId);
}

public class CrystalSkillMeta
{
    [ResId(typeof(SkillRes))] public uint SkillId;
}
