namespace Skirmish.Client;

/// <summary>Whoever carries the buff leaves fading pictures of themselves behind.</summary>
public sealed class BuffEffectGhost : BuffEffect
{
    public SkeletonGhostDynamic Ghost;

    // They may change their model meanwhile.
    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        Ghost.SetRenderer(Performer!.ModelObj is { } model ? model.Get<SkeletonRenderer>() : null);
    }

    public override void Uninitialize()
    {
        Ghost.SetRenderer(null);
        base.Uninitialize();
    }
}
