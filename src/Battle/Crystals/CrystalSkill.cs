namespace Skirmish.Battle;

/// <summary>Gives its entity a skill more for as long as it is worn.</summary>
[ResMeta(typeof(CrystalSkillMeta))]
public sealed class CrystalSkill : Crystal<CrystalSkillMeta>
{
    protected override void Warmup(CrystalSkillMeta meta, uint skinId) => Warmupper.WarmupSkill(meta.SkillId, skinId);

    protected override void OnAttach() => Entity!.Skill!.AddSkill(Meta.SkillId, false);
    protected override void OnDetach() => Entity!.Skill!.RemoveSkill(Meta.SkillId);
}

public class CrystalSkillMeta
{
    [ResId(typeof(SkillRes))] public uint SkillId;
}
