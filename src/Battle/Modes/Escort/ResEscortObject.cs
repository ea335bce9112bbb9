namespace Skirmish.Battle;

public class ResEscortObject
{
    /// <summary>The radius in each segment of the route.</summary>
    public long[] Raidus = [];
    [ResId(typeof(BuffRes))] public uint EscortBuffId;
    [ResId(typeof(EntityRes))] public uint CheckPointResId;
    [ResId(typeof(EntityRes))] public uint TargetEntResId;

    /// <summary>The speed with one escort, with two escorts and so on.</summary>
    public long[] FrontSpeed = [];
    public int BackDelayMs;
    public long BackSpeed;
}
