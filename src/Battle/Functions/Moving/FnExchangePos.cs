/*
 * Picks two entities, checks both and then warps each to the other's old position, naming the
 * executor as the cause of both moves.
 */
namespace Skirmish.Battle;

/// <summary>Swaps the positions of two entities.</summary>
[ResMeta(typeof(FnExchangePosMeta))]
public sealed class FnExchangePos : Function<FnExchangePosMeta>
{
    protected override bool Exec(FnExchangePosMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        // The first entity is always selected relative to the executor.
        var first = GameCommon.GetEntity(meta.SourceType, executor, executor);
        var second = GameCommon.GetEntity(meta.TargetType, executor, target);
        // Both must be alive, but only the second can refuse through IgnoreCtrl. The checks come
        // before the first move, so a swap is never half done.
        if (first == null || second == null || !EntityCheckType.Alive.IsMet(first) || !EntityCheckType.Alive.IsMet(second)
            || second.Abnormity.Check(EntityAbnormityType.IgnoreCtrl))
        {
            return false;
        }

        // Saved up front, because after the first warp both entities would report the same
        // position.
        var (from, to) = (first.Transform2D.Pos, second.Transform2D.Pos);
        first.Transform2D.SetPosition(to, TransformType.Warp, executor);
        second.Transform2D.SetPosition(from, TransformType.Warp, executor);
        return true;
    }
}

public class FnExchangePosMeta
{
    public EntitySelection SourceType = EntitySelection.ExecuterOwner;
    public EntitySelection TargetType = EntitySelection.TargetOwner;
}
