namespace Skirmish.Foundation;

/// <summary>Marks a fixed-point number, and optionally limits its range.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class FixedNumberAttribute : Attribute
{
    public bool Ranged;
    public long Min;
    public long Max;
}

/// <summary>Marks an angle. It is stored in fixed-point radians, but written in degrees in the source files.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class FixedRadAttribute : FixedNumberAttribute;

/// <summary>Marks an angle with a maximum.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class FixedNumberAngleAttribute : Attribute
{
    public double Max;
}

/// <summary>Marks a vector that editors show as a direction.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class VectorRotationAttribute(bool timescaled = false) : Attribute
{
    public bool Timescaled => timescaled;
}

/// <summary>Marks a vector that editors show as a position in the world.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class VisualizeAttribute : Attribute;

/// <summary>Marks a vector that editors show as a position relative to its owner.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class LocalVisualizeAttribute : Attribute;

[AttributeUsage(AttributeTargets.All)]
public class CustomActiveAbilityAttribute : Attribute;
