namespace Skirmish.Lobby;

/// <summary>Pieces of a rune that a friend has given.</summary>
public sealed record RuneGive(string Giver, uint RuneId, uint Count);
