using System.Runtime.InteropServices;

namespace Skirmish.Battle;

/// <summary>Stores whether an entity is in contact now, and whether it was in the previous update.</summary>
public struct EntityContactInfo
{
    private const int InContact = 2;

    public PoolObjectHandle<Entity> Entity;

    /// <summary>2: contact began, 3: it continues, 1: it ended, 0: the record can be removed.</summary>
    public int Status;

    public readonly bool IsContact => Status >= InContact;

    public void Update() => Status >>= 1;
    public void Enter() => Status |= InContact;

    /// <summary>Advances the records by one update. <paramref name="updateList"/> has the entities that are in contact now.</summary>
    public static void UpdateContactList(List<EntityContactInfo> entList, List<Entity> updateList)
    {
        foreach (ref var info in CollectionsMarshal.AsSpan(entList))
            info.Update();

        foreach (var entity in updateList)
        {
            if (!TryMarkContact(entList, entity))
                entList.Add(new() { Entity = entity, Status = InContact });
        }

        // Removes at most one record per update. The others read as not in contact until they are removed.
        for (var i = 0; i < entList.Count; i++)
        {
            if (entList[i].Status != 0)
                continue;

            entList.RemoveAt(i);
            return;
        }
    }

    private static bool TryMarkContact(List<EntityContactInfo> entList, Entity entity)
    {
        var found = false;
        foreach (ref var info in CollectionsMarshal.AsSpan(entList))
        {
            if (info.Entity.Value != entity)
                continue;

            info.Enter();
            found = true;
        }

        return found;
    }
}
