namespace Skirmish.Battle;

/// <summary>States of an entity, each counted: it lasts until everyone who added it removed it.</summary>
public class EntityAbnormity
{
    /// <summary>The state and whether it is on now.</summary>
    public Action<EntityAbnormityType, bool>? AbnormityChangeDelg;

    private readonly sbyte[] _refCounts = new sbyte[(int)EntityAbnormityType.Count];
    private uint _mask;

    public void Add(EntityAbnormityType type)
    {
        if (_refCounts[(int)type]++ != 0)
            return;

        _mask |= Bit(type);
        AbnormityChangeDelg.Raise(type, true);
    }

    // Without an earlier Add the count goes below 0, and the next Add only makes up for that.
    public void Remove(EntityAbnormityType type)
    {
        if (_refCounts[(int)type]-- != 1)
            return;

        _mask &= ~Bit(type);
        AbnormityChangeDelg.Raise(type, false);
    }

    public bool Check(EntityAbnormityType type) => (_mask & Bit(type)) != 0;
    public int Get(EntityAbnormityType type) => _refCounts[(int)type];
    public uint GetMask() => _mask;

    public void Reset()
    {
        Array.Clear(_refCounts);
        _mask = 0;
        AbnormityChangeDelg = null;
    }

    private static uint Bit(EntityAbnormityType type) => 1u << (int)type;
}
