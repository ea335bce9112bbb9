namespace Skirmish.Lobby;

/// <summary>An event that a screen shows: a higher level of the passport, or the purchase of the golden passport.</summary>
public readonly record struct BPLevelUp(uint PreLv, uint CurLv, bool IsPassBought = false);
