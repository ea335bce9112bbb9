namespace Skirmish.Foundation;

/// <summary>Marks a field of a record that holds a fixed-point number, and the range it may take.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class FixedNumberAttribute : Attribute
{
    public bool Ranged;
    public long Min;
    public long Max;
}

/// <summary>Marks an angle: stored in fixed-point radians, written by authors in degrees.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class FixedRadAttribute : FixedNumberAttribute;

/// <summary>Marks an angle field with the largest angle it may take.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class FixedNumberAngleAttribute : Attribute
{
    public double Max;
}

/// <summary>Marks a vector field that is shown as a direction.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class VectorRotationAttribute(bool timescaled = false) : Attribute
{
    public bool Timescaled => timescaled;
}

/// <summary>Marks a vector field that is shown as a point of the world.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class VisualizeAttribute : Attribute;

/// <summary>Marks a vector field that is shown as a point beside its owner.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class LocalVisualizeAttribute : Attribute;

[AttributeUsage(AttributeTargets.All)]
public class CustomActiveAbilityAttribute : Attribute;
