namespace Skirmish.Battle;

/// <summary>A player who attacked, weakened or assisted another one, and the frame in which they last did so.</summary>
public readonly record struct BattlePlayerActionStat(BattlePlayer Player, int Frame);
