namespace Skirmish.Battle;

/// <summary>The statistics of a player.</summary>
public class BattlePlayerStat
{
    private const int DefaultCapacity = 10;

    public int MaxUseSkillLvl;
    public int SkillCastlCnt;
    public int UltimateSkillCastCnt;
    public int ModeScore;
    public PlayerModeStat ModeStat;

    public int KillNumber;
    public int AssistNumber;
    public int DeathNumber;

    /// <summary>Deaths since the last kill.</summary>
    public int ComboDeath;
    public int TerrainKillNumber;

    /// <summary>Kills of victims whom at most one player had damaged.</summary>
    public int SingleKill;
    public int LastKillFrame;
    public int ComboKill;
    public int MaxComboKill;

    /// <summary>Kills since the last death.</summary>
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
    public readonly List<BattlePlayer> LastDeathAssistors = new(DefaultCapacity);

    /// <summary>The enemies who damaged the player.</summary>
    public readonly List<BattlePlayerActionStat> AtkerList = new(DefaultCapacity);

    /// <summary>The enemies who weakened the player.</summary>
    public readonly List<BattlePlayerActionStat> ObstructList = new(DefaultCapacity);

    /// <summary>The teammates who supported the player.</summary>
    public readonly List<BattlePlayerActionStat> AssistList = new(DefaultCapacity);

    public readonly SortedList<BattlePlayerRecordType, int> Records = new(InitialCapacity.Small);
    public readonly Dictionary<Msg.CONDTYPE, int> OtherStat1 = new(InitialCapacity.Small);
    public readonly Dictionary<Msg.CONDTYPE, Dictionary<int, int>> OtherStat2 = [];
    public readonly Dictionary<uint, PlayerRoleStat> RoleStats = [];

    /// <summary>How often each length of a kill combo was reached, from 2 on.</summary>
    public readonly SortedList<uint, uint> KillComCntDict = new(InitialCapacity.Small);

    public void Reset()
    {
        MaxUseSkillLvl = SkillCastlCnt = UltimateSkillCastCnt = ModeScore = 0;
        ModeStat = default;
        KillNumber = AssistNumber = DeathNumber = TerrainKillNumber = SingleKill = LastKillFrame = 0;
        ComboDeath = ComboKill = MaxComboKill = SurviveKill = MaxSurviveKill = LastSurviveKill = 0;
        TotalDamage = PlayerDamage = MonsterDamage = BuildingDamage = SoliderDamage = 0;
        Suffer = PlayerSuffer = PlayerCure = OtherCure = 0;

        LastDeathKiller = null;
        LastDeathAssistors.Clear();
        AtkerList.Clear();
        ObstructList.Clear();
        AssistList.Clear();
        Records.Clear();
        OtherStat1.Clear();
        OtherStat2.Clear();
        RoleStats.Clear();
        KillComCntDict.Clear();
    }

    public void IncStat(Msg.CONDTYPE ct, int val) => OtherStat1[ct] = GetStatValue(ct) + val;

    /// <summary>Counts separately for each value of the parameter, for example the id of a buff.</summary>
    public void IncStat(Msg.CONDTYPE ct, int param, int val)
    {
        var values = GetStatValues(ct);
        values[param] = values.GetValueOrDefault(param) + val;
    }

    public void EnsureMaxStat(Msg.CONDTYPE ct, int val) => OtherStat1[ct] = Math.Max(GetStatValue(ct), val);

    public void EnsureMaxStat(Msg.CONDTYPE ct, int param, int val)
    {
        var values = GetStatValues(ct);
        values[param] = Math.Max(values.GetValueOrDefault(param), val);
    }

    public int GetStatValue(Msg.CONDTYPE ct) => OtherStat1.GetValueOrDefault(ct);
    public void AddRecord(BattlePlayerRecordType rt, int cnt) => Records[rt] = GetRecordCount(rt) + cnt;
    public int GetRecordCount(BattlePlayerRecordType rt) => Records.GetValueOrDefault(rt);

    public PlayerRoleStat? GetRoleStat(uint roleId, bool autoCreate)
    {
        if (!RoleStats.TryGetValue(roleId, out var stat) && autoCreate)
            RoleStats[roleId] = stat = new() { RoleId = roleId };
        return stat;
    }

    /// <summary>Kills in quick succession form a combo. Kills within one life are counted separately.</summary>
    public void AddKill(int frame, int msPerFrame)
    {
        KillNumber++;
        ComboDeath = 0;
        if (ComboKill < 1 || msPerFrame * (frame - LastKillFrame) > GameConfig.KillComboThreshTimeMs)
        {
            ComboKill = 1;
        }
        else
        {
            ComboKill++;
            KillComCntDict[(uint)ComboKill] = KillComCntDict.GetValueOrDefault((uint)ComboKill) + 1;
        }

        LastKillFrame = frame;
        MaxComboKill = Math.Max(MaxComboKill, ComboKill);
        SurviveKill++;
        MaxSurviveKill = Math.Max(MaxSurviveKill, SurviveKill);
    }

    public void AddDeath()
    {
        DeathNumber++;
        ComboDeath++;
        LastSurviveKill = SurviveKill;
        ComboKill = SurviveKill = 0;
    }

    private Dictionary<int, int> GetStatValues(Msg.CONDTYPE ct)
    {
        if (!OtherStat2.TryGetValue(ct, out var values))
            OtherStat2[ct] = values = [];
        return values;
    }
}
