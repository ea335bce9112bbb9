namespace Skirmish.Foundation;

/// <summary>
/// Registers all concrete classes with this attribute, including inherited ones, under a key. If the attribute is used on a base
/// class, that class is the key. If another attribute derives from this one, its class is the key.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public class TypeRegisterAttribute : Attribute
{
    public TypeRegisterAttribute() => RegisterKey = GetType();

    public TypeRegisterAttribute(Type key, bool ignoreThisType)
    {
        RegisterKey = key;
        IgnoreType = ignoreThisType ? key : null;
    }

    public Type RegisterKey { get; }

    /// <summary>A class that is not registered although it has the attribute.</summary>
    public Type? IgnoreType { get; }

    /// <summary>The registered class, set by the registry.</summary>
    public Type? OwnerType { get; internal set; }
}
