namespace Skirmish.Battle;

/// <summary>Components that an entity's record must list before this one.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequireComAttribute(params Type[] requireTypes) : Attribute
{
    public Type[] RequireTypes { get; } = requireTypes;
}
