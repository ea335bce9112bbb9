using System.Runtime.InteropServices;

namespace Skirmish.Battle;

/// <summary>Whether an entity touches something in this update and in the one before.</summary>
public struct EntityContactInfo
{
    private const int Now = 2;

    public PoolObjectHandle<Entity> Entity;

    /// <summary>2: contact began, 3: it goes on, 1: it ended, 0: the record is to be dropped.</summary>
    public int Status;

    public readonly bool IsContact => Status >= Now;

    public void Update() => Status >>= 1;
    public void Enter() => Status |= Now;

    /// <summary>Advances the records <paramref name="entList"/> by one update with the entities found in contact now.</summary>
    public static void UpdateContactList(List<EntityContactInfo> entList, List<Entity> updateList)
    {
        foreach (ref var info in CollectionsMarshal.AsSpan(entList))
            info.Update();

        foreach (var entity in updateList)
        {
            if (!EnterAll(entList, entity))
                entList.Add(new() { Entity = entity, Status = Now });
        }

        // One record in each update; the others read as not in contact until it is their turn.
        for (var i = 0; i < entList.Count; i++)
        {
            if (entList[i].Status != 0)
                continue;

            entList.RemoveAt(i);
            return;
        }
    }

    private static bool EnterAll(List<EntityContactInfo> entList, Entity entity)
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
