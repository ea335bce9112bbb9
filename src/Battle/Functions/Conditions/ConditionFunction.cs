namespace Skirmish.Battle;

/// <summary>Evaluates a condition and runs one of two lists of functions, with the same executor and target.</summary>
public abstract class ConditionFunction<T> : Function<T>
    where T : class, IConditionFunctionMeta
{
    protected sealed override bool Exec(T meta, GameContext context, Entity? executor, Entity? target) =>
        Evaluate(meta, context, executor, target) is { } isTrue
        && FunctionManager.ExecFunction(isTrue ? meta.Then : meta.Else, context, executor, target);

    protected sealed override void Warmup(T meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.Then, skinId);
        Warmupper.WarmupFunction(meta.Else, skinId);
    }

    /// <summary>Returns null if the entity is missing. Then neither list runs.</summary>
    protected abstract bool? Evaluate(T meta, GameContext context, Entity? executor, Entity? target);
}

/// <summary>The two lists of functions. Records have different names for them.</summary>
public interface IConditionFunctionMeta
{
    FunctionRes[] Then { get; }
    FunctionRes[] Else { get; }
}

public class ConditionFunctionMeta : IConditionFunctionMeta
{
    public FunctionRes[] TFuncs = [];
    public FunctionRes[] FFuncs = [];

    FunctionRes[] IConditionFunctionMeta.Then => TFuncs;
    FunctionRes[] IConditionFunctionMeta.Else => FFuncs;
}
