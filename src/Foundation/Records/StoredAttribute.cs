namespace Skirmish.Foundation;

/// <summary>Marks a private field as serialized. Public fields do not need it, and properties are never serialized.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;

/// <summary>Excludes a public field from serialization.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>A record that is notified before it is written and after it was read.</summary>
public interface IRecordHooks
{
    void OnBeforeSerialize();

    /// <summary>Called after all fields were read. Nested records have been notified before.</summary>
    void OnAfterDeserialize();
}
