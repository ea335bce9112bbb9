using System.Runtime.CompilerServices;

namespace Skirmish.Foundation;

/// <summary>
/// A state's name and argument. Arguments are compared by reference, so a newly boxed number always counts as a different one.
/// </summary>
public record struct FsmStateParam(string? Name, object? Param)
{
    public static FsmStateParam Empty => default;

    public readonly bool Equals(FsmStateParam other) => Name == other.Name && ReferenceEquals(Param, other.Param);
    public override readonly int GetHashCode() => HashCode.Combine(Name, RuntimeHelpers.GetHashCode(Param));

    public void Clear() => this = Empty;
}
