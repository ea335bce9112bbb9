namespace Skirmish.Client;

/// <summary>A mark on the way of the cart, behind which it does not roll back.</summary>
public sealed class EscortCheckPointPerformer : EntityPerformer;
