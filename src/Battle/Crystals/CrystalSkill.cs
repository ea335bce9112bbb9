namespace Skirmish.Battle;

/// <summary>Gives the entity an additional skill while the crystal is attached.</summary>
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
