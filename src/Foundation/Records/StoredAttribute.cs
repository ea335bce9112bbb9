namespace Skirmish.Foundation;

/// <summary>A private field that is part of the stored record. Public fields are stored anyway, properties never.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;

/// <summary>A public field that is no part of the stored record.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>A record that gets something ready before it is written, or derives something after it was read.</summary>
public interface IRecordHooks
{
    void OnBeforeSerialize();

    /// <summary>Runs when all fields are filled; records inside this one have run theirs.</summary>
    void OnAfterDeserialize();
}
