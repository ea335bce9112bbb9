namespace Skirmish.Battle;

/// <summary>Makes an entity fall if it is above a hole.</summary>
[ResMeta(typeof(FnProcessDropMeta))]
public sealed class FnProcessDrop : Function<FnProcessDropMeta>
{
    protected override bool Exec(FnProcessDropMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target) is not { } entity)
            return false;

        entity.TerrainHandler?.ProcessDrop(GameCommon.GetEntity(meta.SourceType, executor, target), 1);
        return true;
    }
}

public class FnProcessDropMeta
{
    /// <summary>The entity that caused the fall.</summary>
    public EntitySelection SourceType = EntitySelection.ExecuterOwner;
    public EntitySelection TargetType = EntitySelection.Target;
}
