namespace Skirmish.Client;

/// <summary>The destination of the cart.</summary>
public sealed class EscortEndPerformer : EntityPerformer
{
    /// <summary>Played when the cart arrives.</summary>
    [Optional] public ParticleSystem? ActivePs;
}
