using System.Numerics;
using System.Reflection;

namespace Skirmish.Foundation;

/// <summary>
/// Arithmetic for generic types. Built-in numbers wrap on overflow. Types without the operator throw an exception.
/// </summary>
public static class GenericOperators
{
    static GenericOperators()
    {
        Install<char>();
        Install<sbyte>();
        Install<byte>();
        Install<short>();
        Install<ushort>();
        Install<int>();
        Install<uint>();
        Install<long>();
        Install<ulong>();
        Install<float>();
        Install<double>();
    }

    public static T Add<T>(T x, T y) => GetOrThrow(AdditionOperator<T>.Operator)(x, y);

    public static T Add<T>(ref T x, T y) => x = Add(x, y);

    public static T Sub<T>(T x, T y) => GetOrThrow(SubtractionOperator<T>.Operator)(x, y);

    public static T Sub<T>(ref T x, T y) => x = Sub(x, y);

    public static T Inc<T>(T x) => GetOrThrow(IncrementOperator<T>.Operator)(x);

    public static T Inc<T>(ref T x) => x = Inc(x);

    public static T Dec<T>(T x) => GetOrThrow(DecrementOperator<T>.Operator)(x);

    public static T Dec<T>(ref T x) => x = Dec(x);

    private static void Install<T>() where T : INumber<T>
    {
        AdditionOperator<T>.Operator = (x, y) => x + y;
        SubtractionOperator<T>.Operator = (x, y) => x - y;
        IncrementOperator<T>.Operator = x => x + T.One;
        DecrementOperator<T>.Operator = x => x - T.One;
    }

    private static TOperator GetOrThrow<TOperator>(TOperator? function) where TOperator : Delegate =>
        function ?? throw new NotSupportedException($"There is no such operator: {typeof(TOperator)}.");
}

public static class AdditionOperator<T>
{
    public static Func<T, T, T>? Operator = DeclaredOperators.Find<T, Func<T, T, T>>("op_Addition", 2);
}

public static class SubtractionOperator<T>
{
    public static Func<T, T, T>? Operator = DeclaredOperators.Find<T, Func<T, T, T>>("op_Subtraction", 2);
}

public static class IncrementOperator<T>
{
    public static Func<T, T>? Operator = DeclaredOperators.Find<T, Func<T, T>>("op_Increment", 1);
}

public static class DecrementOperator<T>
{
    public static Func<T, T>? Operator = DeclaredOperators.Find<T, Func<T, T>>("op_Decrement", 1);
}

/// <summary>
/// A class of its own, because the static constructor of <see cref="GenericOperators"/> would overwrite the operators that this
/// search finds.
/// </summary>
internal static class DeclaredOperators
{
    /// <summary>Finds an operator that the type declares itself, with operands and a result of this type.</summary>
    public static TOperator? Find<T, TOperator>(string name, int operands) where TOperator : Delegate
    {
        var types = Enumerable.Repeat(typeof(T), operands).ToArray();
        var method = typeof(T).GetMethod(name, BindingFlags.Public | BindingFlags.Static, types);
        return method?.ReturnType == typeof(T) ? method.CreateDelegate<TOperator>() : null;
    }
}
