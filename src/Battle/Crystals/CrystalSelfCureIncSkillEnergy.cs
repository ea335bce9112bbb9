namespace Skirmish.Battle;

/// <summary>Charges the entity's skills when the entity heals itself.</summary>
[ResMeta(typeof(CrystalSelfCureIncSkillEnergyMeta))]
public sealed class CrystalSelfCureIncSkillEnergy : Crystal<CrystalSelfCureIncSkillEnergyMeta>
{
    protected override void OnAttach() => Entity!.Unit!.CureCallback += OnCure;
    protected override void OnDetach() => Entity!.Unit!.CureCallback -= OnCure;

    private void OnCure(Entity? source, ComGameUnit target, uint groupId, long deltaVal, long overVal)
    {
        if (target.Entity != Entity || Entity.Skill is not { } skills)
            return;

        foreach (var skill in skills.Skills)
        {
            var gain = FixedMath.FixMul(skill.Res.RecoverCumulationRatio, deltaVal);
            if (skill.Res.RecoverCumulationRatio > 0)
                skill.IncStoreRatio(FixedMath.FixMul(gain, Meta.Ratio), SkillStoreType.Recover);
        }
    }
}

public class CrystalSelfCureIncSkillEnergyMeta
{
    public long Ratio = 10_000;
}
