namespace Skirmish.Battle;

public class ResEscortObject
{
    public long[] Raidus = [];
    [ResId(typeof(BuffRes))] public uint EscortBuffId;
    [ResId(typeof(EntityRes))] public uint CheckPointResId;
    [ResId(typeof(EntityRes))] public uint TargetEntResId;
    public long[] FrontSpeed = [];
    public int BackDelayMs;
    public long BackSpeed;
}
