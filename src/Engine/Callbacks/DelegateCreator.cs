using System.Linq.Expressions;

namespace Skirmish.Engine;

/// <summary>
/// Creates delegates for public methods that are found by name. Parameters and results are plain objects. Instance methods take
/// their object as the first parameter.
/// </summary>
public static class DelegateCreator
{
    /// <summary>Maximum number of parameters, including the object.</summary>
    public const int SupprotParamCount = 8;

    /// <summary>Returns null if the method does not exist or has too many parameters.</summary>
    public static Delegate? CreateActionDelegate(Type classType, string methodName, bool isStatic, params Type[] paramTypes) =>
        Create(classType, methodName, isStatic, paramTypes, typeof(void));

    /// <summary>Like <see cref="CreateActionDelegate"/>, for methods with a result.</summary>
    public static Delegate? CreateFuncDelegate(Type classType, string methodName, bool isStatic, params Type[] paramTypes) =>
        Create(classType, methodName, isStatic, paramTypes, typeof(object));

    private static Delegate? Create(Type type, string name, bool isStatic, Type[] types, Type result)
    {
        Type[] parameterTypes = isStatic ? types : [type, .. types];
        if (parameterTypes.Length > SupprotParamCount)
            return null;

        var flags = System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.ExactBinding
            | (isStatic ? System.Reflection.BindingFlags.Static : System.Reflection.BindingFlags.Instance);
        if (type.GetMethod(name, flags, types) is not { } method || (result != typeof(void) && method.ReturnType == typeof(void)))
            return null;

        var parameters = Array.ConvertAll(parameterTypes, _ => Expression.Parameter(typeof(object)));
        var converted = parameters.Zip(parameterTypes, Expression.Convert).ToArray<Expression>();
        var call = isStatic ? Expression.Call(method, converted) : Expression.Call(converted[0], method, converted[1..]);
        var signature = Expression.GetDelegateType([.. parameterTypes.Select(_ => typeof(object)), result]);
        return Expression.Lambda(signature, result == typeof(void) ? call : Expression.Convert(call, result), parameters).Compile();
    }
}
