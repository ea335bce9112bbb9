namespace Skirmish.Battle;

/// <summary>A player who is waiting to revive, and the battle time of the revival.</summary>
public readonly record struct PlayerReviveInfoInfo(uint PlayerId, long ReviveTimeMs);
