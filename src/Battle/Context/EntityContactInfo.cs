namespace Skirmish.Battle;

/// <summary>Whether an entity touches something in this update and in the one before.</summary>
public struct EntityContactInfo
{
    public PoolObjectHandle<Entity> Entity;
    public int Status;

    public readonly bool IsContact => Status > 1;

    public void Update() => Status >>= 1;
    public void Enter() => Status |= 2;

    /// <summary>Advances the records <paramref name="entList"/> by one update with the entities found in contact now.</summary>
    public static void UpdateContactList(List<EntityContactInfo> entList, List<Entity> updateList) => throw new NotSupportedException("EntityContactInfo.UpdateContactList");
}
