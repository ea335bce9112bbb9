/*
 * Listens to the casts reported by the owner's UnitSkills and runs the functions on the owner when
 * the cast skill's type is in the configured mask.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions when its owner casts a skill.</summary>
[ResMeta(typeof(SkillCastSkillFunctionMeta))]
public sealed class SkillCastSkillFunction : ReactionSkill
{
    private readonly Action<Skill> _onCastSkill;

    public SkillCastSkillFunction() => _onCastSkill = OnCastSkill;

    protected override void OnInitialize() => UnitSkills.SkillCastCallback += _onCastSkill;
    protected override void OnUninitialize() => UnitSkills.SkillCastCallback -= _onCastSkill;

    private void OnCastSkill(Skill skill)
    {
        // The cast skill only serves for this test; the functions receive the owner as both source
        // and target.
        if (skill.Res.IsOfType(((SkillCastSkillFunctionMeta)Res.Meta!).St))
            RunFunctions(Entity);
    }
}

public class SkillCastSkillFunctionMeta : ReactionSkillMeta
{
    public SkillTypeMask St = SkillTypeMask.Normal | SkillTypeMask.Ultimate;
}
