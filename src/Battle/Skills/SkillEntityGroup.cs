namespace Skirmish.Battle;

/// <summary>The entities that were created by skills, oldest first. Only living ones count.</summary>
public class SkillEntityGroup
{
    public readonly PoolObjectHandleList<Entity> ChildList = [];

    public int ValidEntityCount => GetCount([]);

    public void AddEntity(Entity? ent)
    {
        if (ent != null)
            ChildList.Add(ent);
    }

    public Entity? Create(GameContext context, EntityCreateInfo createInfo)
    {
        var ent = context.EntityMgr.CreateEntity(createInfo);
        AddEntity(ent);
        return ent;
    }

    /// <summary>Counts the entities with these record ids. Empty for all.</summary>
    public int GetCount(ReadOnlySpan<uint> validIds)
    {
        var count = 0;
        for (var i = 0; i < ChildList.Count; i++)
        {
            if (ChildList[i] is { } ent && IsLive(ent) && HasAnyId(ent, validIds))
                count++;
        }

        return count;
    }

    /// <summary>Destroys the oldest entities with these record ids until at most <paramref name="maxCnt"/> are left.</summary>
    public void EnsureMaxCount(int maxCnt, ReadOnlySpan<uint> validIds)
    {
        var count = 0;
        for (var i = ChildList.Count - 1; i >= 0; i--)
        {
            var ent = ChildList[i];
            if (ent != null && IsLive(ent))
            {
                if (!HasAnyId(ent, validIds) || count++ < maxCnt)
                    continue;

                ent.DestroySelf();
            }

            ChildList.RemoveAt(i);
        }
    }

    public Entity? GetFirstValidEntity()
    {
        for (var i = 0; i < ChildList.Count; i++)
        {
            if (ChildList[i] is { } ent && IsLive(ent))
                return ent;
        }

        return null;
    }

    public Entity? GetFirstValidEntity(uint resId)
    {
        for (var i = 0; i < ChildList.Count; i++)
        {
            if (ChildList[i] is { } ent && ent.ResID == resId && IsLive(ent))
                return ent;
        }

        return null;
    }

    public Entity? GetFirstValidEntity(TargetFilterRes[]? filter, Entity src)
    {
        GetNextValidEntity(0, filter, src, out var ent);
        return ent;
    }

    /// <summary>Returns the index of the next entity that matches the filter, or the size of the list if there is none.</summary>
    public int GetNextValidEntity(int startIdx, TargetFilterRes[]? filter, Entity src, out Entity? ent)
    {
        for (var i = startIdx; i < ChildList.Count; i++)
        {
            ent = ChildList[i];
            if (ent != null && IsLive(ent) && TargetFilter.Check(filter, ent.GameContext, src, ent))
                return i;
        }

        ent = null;
        return Math.Max(startIdx, ChildList.Count);
    }

    public void DestroyAll()
    {
        for (var i = 0; i < ChildList.Count; i++)
            ChildList[i]?.DestroySelf();

        ChildList.Clear();
    }

    public void Reset() => ChildList.Clear();

    private static bool IsLive(Entity ent) => ent.Unit?.IsAlive ?? true;
    private static bool HasAnyId(Entity ent, ReadOnlySpan<uint> ids) => ids.IsEmpty || ids.Contains(ent.ResID);
}
