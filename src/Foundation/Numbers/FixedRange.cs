namespace Skirmish.Foundation;

/// <summary>A range of fixed-point numbers.</summary>
public record struct FixedRange(long Min, long Max)
{
    public long Min = Min;
    public long Max = Max;

    public FixedRange(long v)
        : this(v, v)
    {
    }
}
