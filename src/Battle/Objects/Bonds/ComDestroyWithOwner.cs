namespace Skirmish.Battle;

/// <summary>Ends its entity once the owner is dead or gone.</summary>
[ResMeta(typeof(ResDestroyWithOwner))]
[RequireCom(typeof(ComTransform2D))]
public sealed class ComDestroyWithOwner : ComBase, IFrameUpdator
{
    private ResDestroyWithOwner _meta = null!;

    private bool IsOwnerThere => _meta.DwoTime == DwoTime.OnOwnerDestroy
        ? Entity.DirectOwner != null
        : Entity.DirectOwner?.Unit is { IsAlive: true };

    public void UpdateFrame()
    {
        if (IsOwnerThere)
            return;

        if (!_meta.Immediate && Entity.Unit is { } unit)
            unit.GoDie(DeathReason.Logic, null);
        else
            Entity.DestroySelf();
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => _meta = (ResDestroyWithOwner)resMeta!;
    protected override void OnUninitialize() => _meta = null!;
    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);
}
