namespace Skirmish.Lobby;

/// <summary>What a screen celebrates: a higher level of the passport, or that the pass was bought.</summary>
public readonly record struct BPLevelUp(uint PreLv, uint CurLv, bool IsPassBought = false);
