namespace Skirmish.Battle;

/// <summary>A player and when it last did what the list is about.</summary>
public sealed class BattlePlayerActionStat
{
    public BattlePlayer Player = null!;
    public int Frame;
}
