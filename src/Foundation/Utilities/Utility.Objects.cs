namespace Skirmish.Foundation;

public static partial class Utility
{
    public static bool RefEquals(object? a, object? b) => ReferenceEquals(a, b);

    /// <summary>True if the reference is null. Destroyed objects are not null.</summary>
    public static bool IsNull(object? obj) => obj is null;

    public static bool IsNotNull(object? obj) => obj is not null;

    /// <summary>Creates a deep copy through serialization.</summary>
    public static object? JsonCopyObject(object? obj) =>
        obj is null || obj.GetType().IsPrimitive ? obj : JsonRecord.Read(obj.GetType(), JsonRecord.Write(obj));
}
