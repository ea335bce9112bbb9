namespace Skirmish.Foundation;

/// <summary>General utilities. Projects above this one add their own as extensions.</summary>
public static partial class Utility
{
    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);

    /// <summary>Sets all elements to their default value, in all dimensions.</summary>
    public static void Clear(Array array) => Array.Clear(array);

    /// <summary>Moves the elements from min to max (exclusive). Elements that are not overwritten keep their values.</summary>
    public static void Shift(Array array, int min, int max, int shiftAmount)
    {
        if (shiftAmount != 0)
            Array.Copy(array, min, array, min + shiftAmount, max - min);
    }
}
