namespace Skirmish.Battle;

public class ResTwoWayEscortObject
{
    public long Raidus;
    [ResId(typeof(EntityRes))] public uint CheckPointResId;
    [ResId(typeof(EntityRes))] public uint TargetEntResId;
}
