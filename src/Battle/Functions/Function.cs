namespace Skirmish.Battle;

/// <summary>
/// An effect without duration. To add a kind, derive from <see cref="Function{T}"/> and specify the class of its settings with
/// <c>[ResMeta]</c>. All battles share one instance, so it must be stateless.
/// </summary>
[TypeRegister(typeof(Function), ignoreThisType: true)]
public abstract class Function
{
    /// <summary>Runs the function. <see cref="FunctionManager"/> ignores the result.</summary>
    public abstract bool Exec(FunctionRes res, GameContext context, Entity? executor, Entity? target);

    public virtual void Warmup(FunctionRes res, uint skinId)
    {
    }
}

/// <summary>A function with settings.</summary>
public abstract class Function<T> : Function
    where T : class
{
    public sealed override bool Exec(FunctionRes res, GameContext context, Entity? executor, Entity? target) =>
        res.Meta is T meta && Exec(meta, context, executor, target);

    public sealed override void Warmup(FunctionRes res, uint skinId)
    {
        if (res.Meta is T meta)
            Warmup(meta, skinId);
    }

    protected abstract bool Exec(T meta, GameContext context, Entity? executor, Entity? target);

    protected virtual void Warmup(T meta, uint skinId)
    {
    }
}

/// <summary>A function without settings.</summary>
public abstract class FunctionNoMeta : Function
{
    public sealed override bool Exec(FunctionRes res, GameContext context, Entity? executor, Entity? target) =>
        Exec(context, executor, target);

    protected abstract bool Exec(GameContext context, Entity? executor, Entity? target);
}
