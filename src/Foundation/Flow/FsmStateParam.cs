using System.Runtime.CompilerServices;

namespace Skirmish.Foundation;

/// <summary>
/// A state's name and the argument it is entered with. Arguments are compared by identity: a new object, a boxed number
/// for one, always counts as another argument.
/// </summary>
public record struct FsmStateParam(string? Name, object? Param)
{
    public static FsmStateParam Empty => default;

    public readonly bool Equals(FsmStateParam other) => Name == other.Name && ReferenceEquals(Param, other.Param);
    public override readonly int GetHashCode() => HashCode.Combine(Name, RuntimeHelpers.GetHashCode(Param));

    public void Clear() => this = Empty;
}
