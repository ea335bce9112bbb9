namespace Skirmish.Battle;

/// <summary>Moves an entity to the position of another one.</summary>
[ResMeta(typeof(FnChangePosMeta))]
public sealed class FnChangePos : Function<FnChangePosMeta>
{
    protected override bool Exec(FnChangePosMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        // The moved entity is always selected relative to the executor.
        var mover = GameCommon.GetEntity(meta.SourceType, executor, executor);
        var destination = GameCommon.GetEntity(meta.TargetType, executor, target);
        if (mover == null || destination == null || !EntityCheckType.Alive.IsMet(mover) || !EntityCheckType.Alive.IsMet(destination))
            return false;

        mover.Transform2D.SetPosition(destination.Transform2D.Pos, TransformType.Warp, executor);
        return true;
    }
}

public class FnChangePosMeta
{
    public EntitySelection SourceType = EntitySelection.Executer;
    public EntitySelection TargetType = EntitySelection.Target;
}
