namespace Skirmish.Foundation;

/// <summary>A shared empty array.</summary>
public static class EmptyArray<T>
{
    public static readonly T[] Get = [];
}

/// <summary>A shared empty two-dimensional array.</summary>
public static class EmptyArray2D<T>
{
    public static readonly T[,] Get = new T[0, 0];
}
