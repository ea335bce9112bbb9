/*
 * Tests IsMet on the tick and runs one of two configured actions. Subclasses supply only the test,
 * because OnTick and Warmup are sealed.
 */
namespace Skirmish.Battle;

/// <summary>Checks a condition, and runs an action that depends on the result.</summary>
public abstract class ConditionClip<T, TMeta> : FunctionClipTick<T, TMeta>
    where T : ConditionClip<T, TMeta>, new()
    where TMeta : ConditionClipMeta
{
    public sealed override void OnTick() => (IsMet() ? Meta.Success : Meta.Fail).DoAction(this);

    protected abstract bool IsMet();

    /// <summary>
    /// The outcome is unknown until the tick, so both actions are prepared.
    /// </summary>
    protected sealed override void Warmup(TMeta meta, uint skinId)
    {
        meta.Success.Warmup(skinId);
        meta.Fail.Warmup(skinId);
    }
}

public class ConditionClipMeta : FunctionClipTickMeta
{
    public FsAction Success = new();
    public FsAction Fail = new();
}
