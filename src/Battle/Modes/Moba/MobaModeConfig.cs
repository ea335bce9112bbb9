namespace Skirmish.Battle;

public class MobaModeConfig : LaneModeConfig
{
    public int AiLaterStageLvl = 5;
    public int AiLineValTowerFactor = 100;
    public int AiLineValHeroFactor = 100;
    public int AiLineValEdgeLineFactor = -100;
    public int AiLineValDistFactor = -1;
    public long HeroDamageScoreFactor = 1_000_000;
    public long NonHeroDamageScoreFactor = 1_000_000;
    public long HeroSufferScoreFactor = 1_000_000;
    public long NonHeroSufferScoreFactor = 1_000_000;
    public long HeroCurerScoreFactor = 1_000_000;
    public long NonHeroCurerScoreFactor = 1_000_000;
    public long TowerKillScoreFactor = 1_000_000;
    public long Boss1KillScoreFactor = 1_000_000;
    public long Boss2KillScoreFactor = 1_000_000;
    public long ExpScoreFactor = 1_000_000;
}
