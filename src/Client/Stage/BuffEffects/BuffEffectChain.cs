namespace Skirmish.Client;

/// <summary>Draws a chain from the entity to the one that applied the buff.</summary>
public sealed class BuffEffectChain : BuffEffect
{
    public Chain Chain;

    public override void UpdatePresentation() => Chain.StretchTo(Buff!.MainSource?.Performer?.CenterPos);
}
