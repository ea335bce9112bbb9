namespace Skirmish.Battle;

/// <summary>Configures an attribute: how it is computed, its default value, and the attribute that limits it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AttrConfigAttribute(AttrStrategy strategy, long defaultValue, AttrType rangeType = AttrType.None) : Attribute
{
    public AttrStrategy Strategy { get; } = strategy;
    public long DefaultValue { get; } = defaultValue;
    public AttrType RangeType { get; } = rangeType;
}
