namespace Skirmish.Battle;

/// <summary>A player who waits, and the battle time at which it revives.</summary>
public readonly record struct PlayerReviveInfoInfo(uint PlayerId, long ReviveTimeMs);
