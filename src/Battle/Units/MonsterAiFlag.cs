namespace Skirmish.Battle;

[Flags]
public enum MonsterAiFlag
{
    None = 0,
    RandomMove = 1,
    MoveAroundBornPos = 2,
    RandomSelectTarget = 4,
}
