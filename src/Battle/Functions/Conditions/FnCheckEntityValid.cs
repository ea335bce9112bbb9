/*
 * Tests whether a selection leads to an entity. A missing one gives false and not null, so that
 * FFuncs can react to it.
 */
namespace Skirmish.Battle;

/// <summary>Checks if the entity exists.</summary>
[ResMeta(typeof(FnCheckEntityValidMeta))]
public sealed class FnCheckEntityValid : ConditionFunction<FnCheckEntityValidMeta>
{
    protected override bool? Evaluate(FnCheckEntityValidMeta meta, GameContext context, Entity? executor, Entity? target) =>
        GameCommon.GetEntity(meta.Target, executor, target) != null;
}

public class FnCheckEntityValidMeta : ConditionFunctionMeta
{
    public EntitySelection Target = EntitySelection.Target;
}
