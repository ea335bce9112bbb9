namespace Skirmish.Battle;

/// <summary>All that is counted about one player.</summary>
public partial class BattlePlayerStat
{
    public int MaxUseSkillLvl;
    public int SkillCastlCnt;
    public int UltimateSkillCastCnt;
    public int ModeScore;
    public PlayerModeStat ModeStat;

    public int KillNumber;
    public int AssistNumber;
    public int DeathNumber;
    public int ComboDeath;
    public int TerrainKillNumber;
    public int SingleKill;
    public int LastKillFrame;
    public int ComboKill;
    public int MaxComboKill;
    public int SurviveKill;
    public int MaxSurviveKill;
    public int LastSurviveKill;

    public long TotalDamage;
    public long PlayerDamage;
    public long MonsterDamage;
    public long BuildingDamage;
    public long SoliderDamage;
    public long Suffer;
    public long PlayerSuffer;
    public long PlayerCure;
    public long OtherCure;

    public BattlePlayer? LastDeathKiller;
    public readonly List<BattlePlayer> LastDeathAssistors = [];

    /// <summary>Enemies who damaged the player, enemies who weakened it, friends who helped it.</summary>
    public readonly List<BattlePlayerActionStat> AtkerList = [];
    public readonly List<BattlePlayerActionStat> ObstructList = [];
    public readonly List<BattlePlayerActionStat> AssistList = [];

    public readonly SortedDictionary<BattlePlayerRecordType, int> Records = [];
    public readonly Dictionary<Msg.CONDTYPE, int> OtherStat1 = [];
    public readonly Dictionary<Msg.CONDTYPE, Dictionary<int, int>> OtherStat2 = [];
    public readonly Dictionary<uint, PlayerRoleStat> RoleStats = [];

    /// <summary>How often each length of a kill combo was reached.</summary>
    public readonly SortedDictionary<uint, uint> KillComCntDict = [];

    public void Reset() => throw new NotSupportedException("BattlePlayerStat.Reset");
    public void IncStat(Msg.CONDTYPE ct, int val) => throw new NotSupportedException("BattlePlayerStat.IncStat");
    public void IncStat(Msg.CONDTYPE ct, int param, int val) => throw new NotSupportedException("BattlePlayerStat.IncStat");
    public void EnsureMaxStat(Msg.CONDTYPE ct, int val) => throw new NotSupportedException("BattlePlayerStat.EnsureMaxStat");
    public void EnsureMaxStat(Msg.CONDTYPE ct, int param, int val) => throw new NotSupportedException("BattlePlayerStat.EnsureMaxStat");
    public int GetStatValue(Msg.CONDTYPE ct) => OtherStat1.GetValueOrDefault(ct);
    public void AddRecord(BattlePlayerRecordType rt, int cnt) => Records[rt] = GetRecordCount(rt) + cnt;
    public int GetRecordCount(BattlePlayerRecordType rt) => Records.GetValueOrDefault(rt);
    public PlayerRoleStat? GetRoleStat(uint roleId, bool autoCreate) => throw new NotSupportedException("BattlePlayerStat.GetRoleStat");
}
