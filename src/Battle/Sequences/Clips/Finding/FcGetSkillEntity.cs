/*
 * Gathers entities from one skill group or, in mode All, from the shared group and then the groups
 * of the single skills. Collect takes the number stored so far and returns the new one, which lets
 * several groups fill one gapless run of slots. The total is written last. Without a store slot or
 * an entity with skills, nothing is written, not even the count.
 */
namespace Skirmish.Battle;

/// <summary>Stores living entities that were created by the skills of a unit.</summary>
[ResMeta(typeof(FcGetSkillEntityMeta))]
public sealed class FcGetSkillEntity : FunctionClipTick<FcGetSkillEntity, FcGetSkillEntityMeta>
{
    public override void OnTick()
    {
        if (Meta.StoreIndex == FsParamIndex.Invalid || Meta.Target.GetEntity(Param) is not { Skill: { } skills } owner)
            return;

        var count = Meta.Mode == SelectSkillEntityMode.All
            ? CollectAll(skills, owner)
            : Collect(Meta.Mode.GetGroup(Param, skills), owner, 0);
        Param.SetLong((int)Meta.CntStore, count);
    }

    private int CollectAll(ComSkill skills, Entity owner)
    {
        var count = Collect(skills.EntityGroup, owner, 0);
        foreach (var skill in skills.Skills)
        {
            // A skill can use the shared group, which is already collected. Its entities would
            // otherwise be stored twice.
            if (skill.EntityGroup != skills.EntityGroup)
                count = Collect(skill.EntityGroup, owner, count);
        }

        return count;
    }

    /// <summary>Appends to the entities already stored. Returns the new total.</summary>
    private int Collect(SkillEntityGroup? group, Entity owner, int count)
    {
        // The limit holds for all groups together: with Cnt 3 and 2 entities stored, this group
        // adds at most one. A null group adds none.
        for (var i = 0; group != null && count < Meta.Cnt; i++)
        {
            // The returned index replaces i, so the loop's increment continues the search behind
            // it.
            i = group.GetNextValidEntity(i, Meta.Filter, owner, out var entity);
            if (entity == null)
                break;

            Param.SetEntity((int)Meta.StoreIndex + count++, entity);
        }

        return count;
    }
}

public class FcGetSkillEntityMeta : FunctionClipTickMeta
{
    public FsParamIndex Target;
    public SelectSkillEntityMode Mode = SelectSkillEntityMode.CurrentSkill;
    public TargetFilterRes[] Filter = [];

    /// <summary>The maximum number.</summary>
    public int Cnt = 1;
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
    public FsParamIndex CntStore = FsParamIndex.Invalid;
}
