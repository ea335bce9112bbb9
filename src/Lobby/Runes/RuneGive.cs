namespace Skirmish.Lobby;

/// <summary>What a friend has given of a charm.</summary>
public sealed record RuneGive(string Giver, uint RuneId, uint Count);
