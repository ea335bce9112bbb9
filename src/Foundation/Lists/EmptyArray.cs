namespace Skirmish.Foundation;

/// <summary>The one shared array of no elements, for every empty result and start value.</summary>
public static class EmptyArray<T>
{
    public static readonly T[] Get = [];
}

/// <summary>The same with two dimensions.</summary>
public static class EmptyArray2D<T>
{
    public static readonly T[,] Get = new T[0, 0];
}
