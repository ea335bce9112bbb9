/*
 * Resolves the source and the carrier of a buff from the executor and the target, and passes both
 * to the subclass as entities that are not null.
 */
namespace Skirmish.Battle;

/// <summary>A function for one buff. Does nothing if the source or the target is missing.</summary>
public abstract class BuffFunction<T> : Function<T>
    where T : BuffFunctionMeta
{
    /// <summary>
    /// Sealed, so that subclasses implement the overload below and cannot bypass the null check. A
    /// missing entity gives false.
    /// </summary>
    protected sealed override bool Exec(T meta, GameContext context, Entity? executor, Entity? target)
    {
        var source = GameCommon.GetEntity(meta.SourceType, executor, target);
        var carrier = GameCommon.GetEntity(meta.TargetType, executor, target);
        return source != null && carrier != null && Exec(meta, source, carrier);
    }

    protected abstract bool Exec(T meta, Entity source, Entity carrier);
}

public class BuffFunctionMeta
{
    public EntitySelection SourceType = EntitySelection.ExecuterOwner;
    public EntitySelection TargetType = EntitySelection.Target;
    [ResId(typeof(BuffRes))] public uint BuffResId;
}
