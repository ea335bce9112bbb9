namespace Skirmish.Battle;

/// <summary>How an attribute is kept, its value before anyone changes it, and the attribute that limits it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AttrConfigAttribute(AttrStrategy strategy, long defaultValue, AttrType rangeType = AttrType.None) : Attribute
{
    public AttrStrategy Strategy { get; } = strategy;
    public long DefaultValue { get; } = defaultValue;
    public AttrType RangeType { get; } = rangeType;
}
