/*
 * Checks the owner every frame while enabled, and removes its entity once the owner no longer
 * counts as present.
 */
namespace Skirmish.Battle;

/// <summary>Destroys its entity when the owner has died or was destroyed.</summary>
[ResMeta(typeof(ResDestroyWithOwner))]
[RequireCom(typeof(ComTransform2D))]
public sealed class ComDestroyWithOwner : ComBase<ResDestroyWithOwner>, IFrameUpdator
{
    /// <summary>
    /// With OnOwnerDead, an owner that is not a unit counts as absent, so the entity goes at the
    /// first update.
    /// </summary>
    private bool IsOwnerPresent => Meta.DwoTime == DwoTime.OnOwnerDestroy
        ? Entity.DirectOwner != null
        : Entity.DirectOwner?.Unit is { IsAlive: true };

    public void UpdateFrame()
    {
        if (IsOwnerPresent)
            return;

        // Entities that are not units are destroyed directly, whatever Immediate says.
        if (!Meta.Immediate && Entity.Unit is { } unit)
            unit.GoDie(DeathReason.Logic, null);
        else
            Entity.DestroySelf();
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);
}
