namespace Skirmish.Client;

/// <summary>Displays the chain between an entity and its owner.</summary>
public sealed class ChainPerformer : EntityPerformer
{
    public Chain Chain;

    public override void UpdatePresentation() => Chain.StretchTo(_entity.DirectOwner?.Performer?.CenterPos);
}
