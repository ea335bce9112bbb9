namespace Skirmish.Battle;

/// <summary>Acts once on the skill that runs the sequence.</summary>
public abstract class OwnSkillClip<T, TMeta> : FunctionClipTick<T, TMeta>
    where T : OwnSkillClip<T, TMeta>, new()
    where TMeta : FunctionClipTickMeta
{
    public sealed override void OnTick()
    {
        if (Param.GetEntity(0)?.Skill != null && Param.GetObject<FunctionSeqSkillBase>(0) is { } skill)
            Apply(skill);
    }

    protected abstract void Apply(FunctionSeqSkillBase skill);
}
