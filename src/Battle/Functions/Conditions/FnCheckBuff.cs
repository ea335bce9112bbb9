/*
 * Asks GameCommon.HasBuff about the chosen entity, and the base class runs TFuncs or FFuncs with
 * the answer.
 */
namespace Skirmish.Battle;

/// <summary>Checks if the entity has a buff, optionally only from one source.</summary>
[ResMeta(typeof(FnCheckBuffMeta))]
public sealed class FnCheckBuff : ConditionFunction<FnCheckBuffMeta>
{
    /// <summary>
    /// A missing entity gives null instead of false, so FFuncs do not run either.
    /// </summary>
    protected override bool? Evaluate(FnCheckBuffMeta meta, GameContext context, Entity? executor, Entity? target) =>
        GameCommon.GetEntity(meta.TargetType, executor, target) is { } carrier
            ? GameCommon.HasBuff(carrier, meta.BuffId, meta.Src, executor, target)
            : null;
}

public class FnCheckBuffMeta : ConditionFunctionMeta
{
    public EntitySelection TargetType = EntitySelection.Target;
    [ResId(typeof(BuffRes))] public uint BuffId;
    public EntitySelection Src;
}
