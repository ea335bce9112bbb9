/*
 * Holds two integer bounds as given, without ordering or checking them.
 */
namespace Skirmish.Foundation;

/// <summary>A range of integers.</summary>
public record struct IntRange(int Min, int Max)
{
    public int Min = Min;
    public int Max = Max;

    public IntRange(int v)
        : this(v, v)
    {
    }
}
