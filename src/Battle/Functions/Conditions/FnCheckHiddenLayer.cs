/*
 * Tests the terrain at the entity's current position for the bush layer, so the answer changes as
 * the entity moves. If the entity is missing, neither list runs.
 */
namespace Skirmish.Battle;

/// <summary>Checks if the entity is in a bush.</summary>
[ResMeta(typeof(FnCheckHiddenLayerMeta))]
public sealed class FnCheckHiddenLayer : ConditionFunction<FnCheckHiddenLayerMeta>
{
    protected override bool? Evaluate(FnCheckHiddenLayerMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target) is not { } entity)
            return null;

        return PhysicsUtility.Check(context.Map.GetTerrainMask(entity.Transform2D.Pos), PhysicsLayer.Bush);
    }
}

public class FnCheckHiddenLayerMeta : ConditionFunctionMeta
{
    public EntitySelection TargetType = EntitySelection.Target;
}
