namespace Skirmish.Foundation;

/// <summary>Two whole-number bounds, as the configuration stores them.</summary>
public record struct IntRange(int Min, int Max)
{
    public int Min = Min;
    public int Max = Max;

    public IntRange(int v)
        : this(v, v)
    {
    }
}
