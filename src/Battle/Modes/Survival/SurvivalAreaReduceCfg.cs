namespace Skirmish.Battle;

public class SurvivalAreaReduceCfg
{
    public int StartTimeMs = 20_000;
    public int ReduceTimeMs = 20_000;
    public long Radius;
}
