namespace Skirmish.Foundation;

/// <summary>
/// Lists every concrete class that carries it, or inherits it, under a key. Sits on a base class, which is then the key,
/// or is derived from, and then the attribute class is the key.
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

    /// <summary>The one class that stays out of the list although it carries the attribute.</summary>
    public Type? IgnoreType { get; }

    /// <summary>The class being registered, set by the registry.</summary>
    public Type? OwnerType { get; internal set; }
}
