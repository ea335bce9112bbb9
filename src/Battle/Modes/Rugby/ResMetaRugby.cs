namespace Skirmish.Battle;

public class ResMetaRugby
{
    [ResId(typeof(BuffRes))] public uint BuffId;
    public long GravityRatio = 1_000_000;
}
