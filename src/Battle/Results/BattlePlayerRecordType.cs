namespace Skirmish.Battle;

public enum BattlePlayerRecordType
{
    HpCollection,
    AccCollection,
}
