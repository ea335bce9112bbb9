namespace Skirmish.Client;

/// <summary>A checkpoint on the path of the cart. The cart does not roll back behind it.</summary>
public sealed class EscortCheckPointPerformer : EntityPerformer;
