namespace Skirmish.Client;

/// <summary>A chain to whoever holds the carrier.</summary>
public sealed class BuffEffectChain : BuffEffect
{
    public Chain Chain;

    public override void UpdatePresentation() => Chain.ReachTo(Buff!.MainSource?.Performer?.CenterPos);
}
