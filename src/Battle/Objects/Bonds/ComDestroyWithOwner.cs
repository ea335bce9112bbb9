namespace Skirmish.Battle;

/// <summary>Ends its entity once the owner is dead or gone.</summary>
[ResMeta(typeof(ResDestroyWithOwner))]
[RequireCom(typeof(ComTransform2D))]
public sealed class ComDestroyWithOwner : ComBase<ResDestroyWithOwner>, IFrameUpdator
{
    private bool IsOwnerThere => Meta.DwoTime == DwoTime.OnOwnerDestroy
        ? Entity.DirectOwner != null
        : Entity.DirectOwner?.Unit is { IsAlive: true };

    public void UpdateFrame()
    {
        if (IsOwnerThere)
            return;

        if (!Meta.Immediate && Entity.Unit is { } unit)
            unit.GoDie(DeathReason.Logic, null);
        else
            Entity.DestroySelf();
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);
}
