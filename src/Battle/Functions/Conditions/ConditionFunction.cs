namespace Skirmish.Battle;

/// <summary>Asks one question and runs one of two lists with the same executor and target.</summary>
public abstract class ConditionFunction<T> : Function<T>
    where T : class, IConditionFunctionMeta
{
    protected sealed override bool Exec(T meta, GameContext context, Entity? executor, Entity? target) =>
        Holds(meta, context, executor, target) is { } holds
        && FunctionManager.ExecFunction(holds ? meta.Then : meta.Else, context, executor, target);

    protected sealed override void Warmup(T meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.Then, skinId);
        Warmupper.WarmupFunction(meta.Else, skinId);
    }

    /// <summary>None when there is nobody to ask about: then neither list runs.</summary>
    protected abstract bool? Holds(T meta, GameContext context, Entity? executor, Entity? target);
}

/// <summary>The two lists, whatever a record calls them.</summary>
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
