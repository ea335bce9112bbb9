namespace Skirmish.Battle;

/// <summary>Finds living entities that a unit's skills created.</summary>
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
            if (skill.EntityGroup != skills.EntityGroup)
                count = Collect(skill.EntityGroup, owner, count);
        }

        return count;
    }

    /// <summary>Goes on after those that were found already, and answers how many there are then.</summary>
    private int Collect(SkillEntityGroup? group, Entity owner, int count)
    {
        for (var i = 0; group != null && count < Meta.Cnt; i++)
        {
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

    /// <summary>How many at most.</summary>
    public int Cnt = 1;
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
    public FsParamIndex CntStore = FsParamIndex.Invalid;
}
