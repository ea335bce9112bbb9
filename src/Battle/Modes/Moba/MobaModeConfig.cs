namespace Skirmish.Battle;

public class MobaModeConfig : GameModeConfig
{
    public int Ai_BaseUnitPower = 5;
    [ResId(typeof(EntityRes))] public uint Boss1ResId;
    [ResId(typeof(EntityRes))] public uint Boss2ResId;
    public long NormalUnitExpDivideRatio = 1_200_000;
    public long HeroExpDivideRatio = 400_000;
    public long WildMonsterExpDivideRatio = 200_000;
    public long TowerBuildingDivideRatio = 200_000;
    public long TowerFirstBloodExpRatio = 200_000;
    public long BossExpDivideRatio = 200_000;
    public long ExpRadius = 10_000_000;
    public long HeroDeathExp = 50_000_000;
    public long HeroDeathExpComboKillRatio = 150_000;
    public int HeroDeathExpComboKillCnt = 10;
    public long HeroDeathExpComboDeathRatio = -150_000;
    public int HeroDeathExpComboDeathCnt = 6;
    public long HeroExpLvlRatioLow = -300_000;
    public int HeroExpLvlRatioCntLow = 3;
    public long HeroExpLvlRatioUp = 300_000;
    public int HeroExpLvlRatioCntUp = 5;
    public long HeroFirstBloodExp = 20_000_000;
    public long ExpIncPerSec = 200_000;
    public RoleReplaceInfo[] RoleList = [];
    public uint[] FreeRoleList = [];
    [ResId(typeof(SkillRes))] public uint[] ExtSkills = [5];
    public int BaseReviveTimeMs = 5000;
    public int LvlReviveTimeMs = 2000;
    public int ReviveTimeIncThreshMin = 20;
    public long ReviveTimeIncRatioPerMin = 20;
    public int SoliderLineRefreshItvlMs = 3000;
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
