using System.Runtime.CompilerServices;

namespace Skirmish.Battle;

/// <summary>Runs lists of functions.</summary>
public static class FunctionManager
{
    private static readonly Dictionary<Type, Function> FunctionTable =
        TypeFactory.GetTypes(typeof(Function)).ToDictionary(t => t, t => (Function)TypeFactory.CreateInstance(t)!);

    /// <summary>Information about the sequence that runs the current functions. Null outside of sequences.</summary>
    public static FuncExtInfo? ExtInfo { get; private set; }

    /// <summary>Registers all kinds of functions.</summary>
    public static void Init() => RuntimeHelpers.RunClassConstructor(typeof(FunctionManager).TypeHandle);
    public static void Reset() => ExtInfo = null;

    public static Function? GetFunction(Type? funcType) =>
        funcType == null ? null : FunctionTable.GetValueOrDefault(funcType);

    /// <summary>Runs all functions and returns true, regardless of their results.</summary>
    public static bool ExecFunction(FunctionRes[]? functionReses, GameContext context, Entity? executor, Entity? target)
    {
        using var nesting = new RecursionGuard();
        if (functionReses == null || nesting.TooDeep)
            return true;

        foreach (var res in functionReses)
            res.FnInstance?.Exec(res, context, executor, target);

        return true;
    }

    /// <summary>Runs functions for a sequence. They can access its data through <see cref="ExtInfo"/>.</summary>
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
