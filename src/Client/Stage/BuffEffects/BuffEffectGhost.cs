namespace Skirmish.Client;

/// <summary>Whoever carries the buff leaves fading pictures of themselves behind.</summary>
public sealed class BuffEffectGhost : BuffEffect
{
    public SkeletonGhostDynamic Ghost;

    public override void Initialize(EntityPerformerCtrl performer, Buff buff)
    {
        base.Initialize(performer, buff);
        if (performer.ModelObj is { } model)
            Ghost.SetRenderer(model.Get<SkeletonRenderer>());
    }

    public override void Uninitialize()
    {
        Ghost.SetRenderer(null);
        base.Uninitialize();
    }
}
