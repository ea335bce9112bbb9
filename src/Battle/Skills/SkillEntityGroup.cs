namespace Skirmish.Battle;

/// <summary>Entities that a unit's skills created, oldest first. Only living ones count.</summary>
public class SkillEntityGroup
{
    public readonly PoolObjectHandleList<Entity> ChildList = new();

    public int ValidEntityCount => GetCount(null);

    public void AddEntity(Entity? ent) => throw new NotSupportedException("SkillEntityGroup.AddEntity");
    public Entity? Create(GameContext context, EntityCreateInfo createInfo) => throw new NotSupportedException("SkillEntityGroup.Create");

    /// <summary>Counts the entities of these records, all without any.</summary>
    public int GetCount(uint[]? validIds) => throw new NotSupportedException("SkillEntityGroup.GetCount");
    public void EnsureMaxCount(int maxCnt, uint[]? validIds) => throw new NotSupportedException("SkillEntityGroup.EnsureMaxCount");

    public Entity? GetFirstValidEntity() => throw new NotSupportedException("SkillEntityGroup.GetFirstValidEntity");
    public Entity? GetFirstValidEntity(uint resId) => throw new NotSupportedException("SkillEntityGroup.GetFirstValidEntity");
    public Entity? GetFirstValidEntity(TargetFilterRes[]? filter, Entity src) => throw new NotSupportedException("SkillEntityGroup.GetFirstValidEntity");

    /// <summary>The index of the next one that passes, the list's count without any.</summary>
    public int GetNextValidEntity(int startIdx, TargetFilterRes[]? filter, Entity src, out Entity? ent) => throw new NotSupportedException("SkillEntityGroup.GetNextValidEntity");

    public void DestroyAll() => throw new NotSupportedException("SkillEntityGroup.DestroyAll");
    public void Reset() => ChildList.Clear();
}
