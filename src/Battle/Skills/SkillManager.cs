namespace Skirmish.Battle;

/// <summary>Creates skills from their records.</summary>
public static class SkillManager
{
    public static Skill? CreateSkill(Entity ent, uint resId, int index, bool useSkin) =>
        ResMetaManager<SkillRes>.Instance.GetRes(resId) is { } res ? CreateSkill(ent, res, index, useSkin) : null;

    public static Skill? CreateSkill(Entity ent, SkillRes meta, int index, bool useSkin)
    {
        if (TypeFactory.CreateInstance(meta.Type) is not Skill skill)
            return null;

        skill.Initialize(ent, meta, useSkin);
        return skill;
    }

    public static void DestroySkill(Skill? skill) => skill?.Uninitialize();
}
