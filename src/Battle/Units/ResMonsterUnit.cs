namespace Skirmish.Battle;

public class ResMonsterUnit : ResMetaGameUnit
{
    public int TargetFindItvlMs = 500;
    public MonsterAiFlag AiFlag = MonsterAiFlag.RandomMove;
    public int OocTimeMs = 1000;
    [ResId(typeof(BuffRes))] public uint OocBuffId;
}
