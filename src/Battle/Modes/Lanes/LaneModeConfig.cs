namespace Skirmish.Battle;

/// <summary>Settings that both lane modes share: levels, experience, bosses, soldiers and revival.</summary>
public abstract class LaneModeConfig : GameModeConfig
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

    /// <summary>
    /// The difference between a role's id and the id of its entity record in lane modes. Ignored for roles in <see cref="RoleList"/>.
    /// </summary>
    public uint RoleVariant = 600;
    [ResId(typeof(EntityRes))] public uint[] FreeRoleList = [];
    [ResId(typeof(SkillRes))] public uint[] ExtSkills = [5];
    public int BaseReviveTimeMs = 5000;
    public int LvlReviveTimeMs = 2000;
    /// <summary>In minutes. When the battle has lasted longer, the revival time increases with each further minute.</summary>
    public int ReviveTimeIncThreshMin = 20;

    /// <summary>A ratio, where 1_000_000 is 1.0. So the default has practically no effect.</summary>
    public long ReviveTimeIncRatioPerMin = 20;
    public int SoliderLineRefreshItvlMs = 3000;

    /// <summary>
    /// Converts a role's id to the id of its entity record in this mode if <paramref name="des"/> is true, otherwise the reverse.
    /// </summary>
    public uint GetRoleId(uint id, bool des)
    {
        foreach (var role in RoleList)
        {
            if ((des ? role.OrgRoleId : role.DestRoleId) == id)
                return des ? role.DestRoleId : role.OrgRoleId;
        }
        return des ? id + RoleVariant : id - RoleVariant;
    }
}
