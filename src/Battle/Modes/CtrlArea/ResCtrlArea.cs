namespace Skirmish.Battle;

public class ResCtrlArea
{
    public long Raidus = 3_000_000;
    public int[] OccupyTimeMs = [];
    public int StopOccupyDelayMs = 3000;
    public int CtrlTimeMs = 20_000;
}
