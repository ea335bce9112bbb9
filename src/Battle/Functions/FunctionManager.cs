using System.Runtime.CompilerServices;

namespace Skirmish.Battle;

/// <summary>Runs lists of functions.</summary>
public static class FunctionManager
{
    private static readonly Dictionary<Type, Function> FunctionTable =
        TypeFactory.GetTypes(typeof(Function)).ToDictionary(t => t, t => (Function)TypeFactory.CreateInstance(t)!);

    /// <summary>Who runs the present list; none outside a sequence.</summary>
    public static FuncExtInfo? ExtInfo { get; private set; }

    /// <summary>Makes sure that the kinds are known.</summary>
    public static void Init() => RuntimeHelpers.RunClassConstructor(typeof(FunctionManager).TypeHandle);
    public static void Reset() => ExtInfo = null;

    public static Function? GetFunction(Type? funcType) =>
        funcType == null ? null : FunctionTable.GetValueOrDefault(funcType);

    /// <summary>Runs every function of the list and answers true, whatever they answer.</summary>
    public static bool ExecFunction(FunctionRes[]? functionReses, GameContext context, Entity? executor, Entity? target)
    {
        using var nesting = new EffectNesting();
        if (functionReses == null || nesting.TooDeep)
            return true;

        foreach (var res in functionReses)
            res.FnInstance?.Exec(res, context, executor, target);

        return true;
    }

    /// <summary>The same for a sequence, which the functions can ask about through <see cref="ExtInfo"/>.</summary>
    public static bool ExecFunctionExt(
        FunctionRes[]? functionReses, FuncExtInfo ext, GameContext context, Entity? executor, Entity? target)
    {
        if (functionReses == null)
            return true;

        var outer = ExtInfo;
        ExtInfo = ext;
        try
        {
            return ExecFunction(functionReses, context, executor, target);
        }
        finally
        {
            ExtInfo = outer;
        }
    }
}
