namespace Skirmish.Battle;

public class EscortModeConfig : GameModeConfig
{
    public long FightTimeScore = 40_000;
    public long FightKillScore = 700_000;
    public int AreaDropPropCnt = 2;
    public int GlobalDropPropCnt = 3;
    public long Ai_ProgressPow = 1_250_000;
}
