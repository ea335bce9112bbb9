namespace Skirmish.Client;

/// <summary>Hangs on its owner by a chain.</summary>
public sealed class ChainPerformer : EntityPerformer
{
    public Chain Chain;

    public override void UpdatePresentation() => Chain.ReachTo(_entity.DirectOwner?.Performer?.CenterPos);
}
