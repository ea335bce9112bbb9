namespace Skirmish.Battle;

/// <summary>The types of collected items that are counted: those that heal, and those that increase the speed.</summary>
public enum BattlePlayerRecordType
{
    HpCollection,
    AccCollection,
}
