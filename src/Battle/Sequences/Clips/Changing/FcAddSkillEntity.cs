/*
 * Lets Mode pick a group from the target's skill component and adds each selected entity to it.
 * The tick does nothing if the target, its skill component or the group is missing.
 */
namespace Skirmish.Battle;

/// <summary>Registers entities as created by a skill.</summary>
[ResMeta(typeof(FcAddSkillEntityMeta))]
public sealed class FcAddSkillEntity : FunctionClipTick<FcAddSkillEntity, FcAddSkillEntityMeta>
{
    public override void OnTick()
    {
        if (Meta.Target.GetEntity(Param)?.Skill is not { } skills || Meta.Mode.GetGroup(Param, skills) is not { } group)
            return;

        foreach (var entity in Meta.Ent.GetEntities(Param, Meta.Cnt))
            group.AddEntity(entity);
    }
}

public class FcAddSkillEntityMeta : FunctionClipTickMeta
{
    public FsParamIndex Target;
    public SelectSkillEntityMode Mode;
    public FsParamIndex Ent = FsParamIndex.Param1;
    public FsIntParam Cnt = new() { Int = 1 };
}
