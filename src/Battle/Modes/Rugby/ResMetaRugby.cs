namespace Skirmish.Battle;

public class ResMetaRugby
{
    public uint BuffId;
    public long GravityRatio = 1_000_000;
}
