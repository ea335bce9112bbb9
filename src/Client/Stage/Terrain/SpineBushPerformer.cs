/*
 * Fades and animates a skeletal bush whenever CoverPerformer calls ShowAlpha or Move.
 */
namespace Skirmish.Client;

/// <summary>A bush with a skeleton, which bends away from entities that enter it.</summary>
public sealed class SpineBushPerformer : CoverPerformer
{
    public SkeletonAnimation Spine;

    protected override void ShowAlpha(float alpha)
    {
        if (Spine.Skeleton is not { } skeleton)
            return;

        skeleton.Color = skeleton.Color with { a = alpha };
        Spine.MeshDirty = true;
    }

    protected override void Move(Entity entity)
    {
        var offset = entity.GetCurrentDisplayPos().Flat - SceneNode.Position.Flat;
        // The larger axis decides: offset (-1, 0.5) plays "right", away from an entity on the
        // left, while (0.2, 1) plays "mid".
        var name = Math.Abs(offset.X) < Math.Abs(offset.Y) ? "mid" : offset.X < 0 ? "right" : "left";
        Spine.state?.Set(0, name, loop: false);
    }
}
