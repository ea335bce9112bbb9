namespace Skirmish.Battle;

/// <summary>
/// The abnormal states of an entity. They are reference-counted: a state ends when each Add has been matched by a Remove.
/// </summary>
public class EntityAbnormity
{
    /// <summary>Raised with the state, and true if it starts or false if it ends.</summary>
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

    // Without a preceding Add, the count becomes negative and the next Add only resets it to 0.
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
