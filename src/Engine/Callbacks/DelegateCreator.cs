using System.Linq.Expressions;

namespace Skirmish.Engine;

/// <summary>
/// Turns a public method found by name into a callable of plain objects. An instance method takes its object first.
/// </summary>
public static class DelegateCreator
{
    /// <summary>Objects that such a callable takes at most.</summary>
    public const int SupprotParamCount = 8;

    /// <summary>Null if there is no such method, or if it takes too many parameters.</summary>
    public static Delegate? CreateActionDelegate(Type classType, string methodName, bool isStatic, params Type[] paramTypes) =>
        Create(classType, methodName, isStatic, paramTypes, typeof(void));

    /// <summary>The same, with the method's result as an object.</summary>
    public static Delegate? CreateFuncDelegate(Type classType, string methodName, bool isStatic, params Type[] paramTypes) =>
        Create(classType, methodName, isStatic, paramTypes, typeof(object));

    private static Delegate? Create(Type type, string name, bool isStatic, Type[] types, Type result)
    {
        Type[] taken = isStatic ? types : [type, .. types];
        if (taken.Length > SupprotParamCount)
            return null;

        var kind = System.Reflection.BindingFlags.Public
            | (isStatic ? System.Reflection.BindingFlags.Static : System.Reflection.BindingFlags.Instance);
        if (type.GetMethod(name, kind, types) is not { } method || (result != typeof(void) && method.ReturnType == typeof(void)))
            return null;

        var given = Array.ConvertAll(taken, _ => Expression.Parameter(typeof(object)));
        var typed = given.Zip(taken, Expression.Convert).ToArray<Expression>();
        var call = isStatic ? Expression.Call(method, typed) : Expression.Call(typed[0], method, typed[1..]);
        var signature = Expression.GetDelegateType([.. taken.Select(_ => typeof(object)), result]);
        return Expression.Lambda(signature, result == typeof(void) ? call : Expression.Convert(call, result), given).Compile();
    }
}
