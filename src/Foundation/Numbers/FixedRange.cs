namespace Skirmish.Foundation;

/// <summary>Two fixed-point bounds, as the configuration stores them.</summary>
public record struct FixedRange(long Min, long Max)
{
    public long Min = Min;
    public long Max = Max;

    public FixedRange(long v)
        : this(v, v)
    {
    }
}
