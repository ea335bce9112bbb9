namespace Skirmish.Battle;

/// <summary>States of an entity, each counted: it lasts until everyone who added it removed it.</summary>
public class EntityAbnormity
{
    /// <summary>The state and whether it is on now.</summary>
    public Action<EntityAbnormityType, bool>? AbnormityChangeDelg;

    public void Add(EntityAbnormityType type) => throw new NotSupportedException("EntityAbnormity.Add");
    public void Remove(EntityAbnormityType type) => throw new NotSupportedException("EntityAbnormity.Remove");
    public bool Check(EntityAbnormityType type) => throw new NotSupportedException("EntityAbnormity.Check");
    public int Get(EntityAbnormityType type) => throw new NotSupportedException("EntityAbnormity.Get");
    public uint GetMask() => throw new NotSupportedException("EntityAbnormity.GetMask");
    public void Reset() => throw new NotSupportedException("EntityAbnormity.Reset");
}
