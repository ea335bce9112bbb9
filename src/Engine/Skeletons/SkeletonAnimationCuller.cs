// Unreachable: the expensive part is drawing a model, which is skipped anyway while it is not visible
namespace Skirmish.Engine;

/// <summary>Pauses the animations of a model while it is not visible.</summary>
public sealed class SkeletonAnimationCuller : Component
{
    [Flags]
    public enum CullFlag
    {
        ClearNoneLoopAnimOnEnable = 1,
        ClearNoneLoopAnimOnVisable = 2,
        ResetBoneOnClearAnim = 4,
    }

    public SkeletonAnimation skeletonAnimation { get; set; }

    public CullFlag Flag { get; set; } = CullFlag.ClearNoneLoopAnimOnEnable;

    protected override void OnCreate() => skeletonAnimation.AnimationPaused = true;

    protected override void OnEnable() => Clear(CullFlag.ClearNoneLoopAnimOnEnable);

    protected override void OnSeen()
    {
        Clear(CullFlag.ClearNoneLoopAnimOnVisable);
        skeletonAnimation.AnimationPaused = false;
    }

    protected override void OnUnseen() => skeletonAnimation.AnimationPaused = true;

    private void Clear(CullFlag when)
    {
        if (Flag.HasFlag(when) && skeletonAnimation.state?.ClearNoneLoop() == true && Flag.HasFlag(CullFlag.ResetBoneOnClearAnim))
            skeletonAnimation.skeleton!.SetToSetupPose();
    }
}
