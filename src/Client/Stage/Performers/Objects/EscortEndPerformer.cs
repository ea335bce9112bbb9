namespace Skirmish.Client;

/// <summary>Where the cart is going.</summary>
public sealed class EscortEndPerformer : EntityPerformer
{
    /// <summary>For its arrival.</summary>
    [Optional] public ParticleSystem? ActivePs;
}
