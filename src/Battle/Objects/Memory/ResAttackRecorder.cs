namespace Skirmish.Battle;

public class ResAttackRecorder
{
    public UnitTypeFlag TgtType = UnitTypeFlag.AllUnit;
    public int MaxRecordCnt = 20;
    public int MaxRecordTimeMs = 3000;
}
