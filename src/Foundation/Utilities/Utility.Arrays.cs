namespace Skirmish.Foundation;

/// <summary>Small operations used everywhere. Rooms above add theirs as extensions.</summary>
public static partial class Utility
{
    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);

    /// <summary>Sets every element, in all dimensions, to its default.</summary>
    public static void Clear(Array array) => Array.Clear(array);

    /// <summary>Copies the elements from min up to max by some places; those left behind keep their values.</summary>
    public static void Shift(Array array, int min, int max, int shiftAmount)
    {
        if (shiftAmount != 0)
            Array.Copy(array, min, array, min + shiftAmount, max - min);
    }
}
