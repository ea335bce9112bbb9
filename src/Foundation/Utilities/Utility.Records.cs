using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Foundation;

public static partial class Utility
{
    /// <summary>Creates a deep copy of a record, or of an array of records, through serialization.</summary>
    [return: NotNullIfNotNull(nameof(record))]
    public static T? JsonCopy<T>(T? record) where T : class =>
        record is null ? null : (T)JsonRecord.Read(record.GetType(), JsonRecord.Write(record))!;
}
