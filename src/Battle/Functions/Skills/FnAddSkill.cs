/*
 * Resolves the entity chosen by the settings and adds the configured skill to its skill component.
 */
namespace Skirmish.Battle;

/// <summary>Gives an entity an additional skill.</summary>
[ResMeta(typeof(FnAddSkillMeta))]
public sealed class FnAddSkill : Function<FnAddSkillMeta>
{
    protected override bool Exec(FnAddSkillMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        // One check covers two cases: no entity was found, or the entity has no skill component.
        // Both return false.
        if (GameCommon.GetEntity(meta.Ent, executor, target)?.Skill is not { } skills)
            return false;

        skills.AddSkill(meta.SkillId, meta.UseSkin);
        return true;
    }

    protected override void Warmup(FnAddSkillMeta meta, uint skinId) => Warmupper.WarmupSkill(meta.SkillId, skinId);
}

public class FnAddSkillMeta
{
    public EntitySelection Ent = EntitySelection.Target;
    [ResId(typeof(SkillRes))] public uint SkillId;
    public bool UseSkin = true;
}
