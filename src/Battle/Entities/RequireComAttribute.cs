namespace Skirmish.Battle;

/// <summary>Component types that must precede this one in the record of an entity.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequireComAttribute(params Type[] requireTypes) : Attribute
{
    public Type[] RequireTypes { get; } = requireTypes;
}
