namespace Skirmish.Battle;

/// <summary>Puts one entity where another is.</summary>
[ResMeta(typeof(FnChangePosMeta))]
public sealed class FnChangePos : Function<FnChangePosMeta>
{
    protected override bool Exec(FnChangePosMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        // Whoever moves is never named from the target's side.
        var mover = GameCommon.GetEntity(meta.SourceType, executor, executor);
        var goal = GameCommon.GetEntity(meta.TargetType, executor, target);
        if (mover == null || goal == null || !EntityCheckType.Alive.Holds(mover) || !EntityCheckType.Alive.Holds(goal))
            return false;

        mover.Transform2D.SetPosition(goal.Transform2D.Pos, TransformType.Warp, executor);
        return true;
    }
}

public class FnChangePosMeta
{
    public EntitySelection SourceType = EntitySelection.Executer;
    public EntitySelection TargetType = EntitySelection.Target;
}
