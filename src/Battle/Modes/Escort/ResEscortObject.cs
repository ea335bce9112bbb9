namespace Skirmish.Battle;

public class ResEscortObject
{
    public long[] Raidus = [];
    public uint EscortBuffId;
    public uint CheckPointResId;
    public uint TargetEntResId;
    public long[] FrontSpeed = [];
    public int BackDelayMs;
    public long BackSpeed;
}
