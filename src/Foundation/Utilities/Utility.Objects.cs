namespace Skirmish.Foundation;

public static partial class Utility
{
    public static bool RefEquals(object? a, object? b) => ReferenceEquals(a, b);

    /// <summary>There is no reference at all. What was destroyed but is still held counts as something.</summary>
    public static bool IsNull(object? obj) => obj is null;

    public static bool IsNotNull(object? obj) => obj is not null;

    /// <summary>A deep copy of what a record stores. Numbers and the like are their own copies.</summary>
    public static object? JsonCopyObject(object? obj) =>
        obj is null || obj.GetType().IsPrimitive ? obj : JsonRecord.Read(obj.GetType(), JsonRecord.Write(obj));
}
