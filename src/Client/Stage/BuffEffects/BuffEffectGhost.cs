namespace Skirmish.Client;

/// <summary>Leaves fading copies of the entity behind while it moves.</summary>
public sealed class BuffEffectGhost : BuffEffect
{
    public SkeletonGhostDynamic Ghost;

    // Updated every frame, because the model may change.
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
