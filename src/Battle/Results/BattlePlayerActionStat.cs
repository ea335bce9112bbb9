namespace Skirmish.Battle;

/// <summary>A player and when it last did what the list is about.</summary>
public readonly record struct BattlePlayerActionStat(BattlePlayer Player, int Frame);
