/*
 * Builds the result messages, either for one player who finishes early or for the whole battle.
 * Both paths calculate scores first and then copy each player's data through FillResultPlayerData,
 * which also converts the battle counters and task conditions. The full result additionally
 * recalculates titles, groups players by team, and sorts teams by rank and players by score. Modes
 * adapt it by overriding the virtual steps, whose order matters because later steps read what
 * earlier ones wrote.
 */
namespace Skirmish.Battle;

/// <content>Collects the results of the battle.</content>
public partial class GameContext
{
    /// <summary>The result of a player who finishes before the battle ends.</summary>
    public virtual PlayerResultData CollectPlayerResultData(BattlePlayer player)
    {
        // Has to come before FillResultPlayerData, which copies the player's score. Titles are not
        // recalculated here, so the result carries those the player already holds.
        CalcScore();
        var result = new PlayerResultData();
        FillResultPlayerData(player, result.PlayerStat);
        result.Frame = FrameSynchr.CurrentFrame;
        result.Index = GetPlayerFinishIndex(player);
        return result;
    }

    public virtual GameResultData CollectResultData()
    {
        CalcScore();
        // Titles must be settled before FillResultBaseData, because that step copies them into
        // each player's stat.
        CollectChenghaoData();
        var result = new GameResultData();
        FillResultBaseData(result);
        FillReusltMvpPlayerData(result);
        // Runs last, so an override can read or adjust the sorted teams and whatever the MVP step
        // added.
        FillResultDataEx(result);
        return result;
    }

    /// <summary>The number of players who finished earlier. In modes without early finishes, the player's index in the list.</summary>
    public virtual int GetPlayerFinishIndex(BattlePlayer player) => PlayerMgr.PlayerList.IndexOf(player);

    protected virtual void FillResultBaseData(GameResultData result)
    {
        result.WinCamp = GetWinCamp();
        foreach (var team in PlayerMgr.TeamList)
            result.TeamResult.Add(CreateTeamResult(team, result.WinCamp));

        // Lower ranks come first, which puts the winning team at the front.
        InsertionSorter.InsertionSort(result.TeamResult, (a, b) => a.Rank.CompareTo(b.Rank));
    }

    protected virtual void FillReusltMvpPlayerData(GameResultData result)
    {
    }

    protected virtual void FillResultDataEx(GameResultData result)
    {
    }

    /// <summary>Calculates the titles that the players have earned.</summary>
    protected virtual void CollectChenghaoData()
    {
        // Dropping the old titles first keeps those of an earlier calculation out of this result.
        foreach (var player in PlayerMgr.PlayerList)
            player.ClearTitleData();

        PlayerTitleMgr.Instance.CalculateBattleList(PlayerMgr.TeamList, Map.Config.Mode);
    }

    /// <summary>
    /// Expects a fresh stat, because the roles are added to it rather than replaced.
    /// </summary>
    protected virtual void FillResultPlayerData(BattlePlayer player, Msg.CSDTPvpPlayerStat stat)
    {
        stat.Id = player.UserId;
        stat.UsrName = player.UserName;
        stat.HeadPic = player.PortraitId;
        stat.HeadPicFrame = player.PicFrameId;
        stat.Lvl = player.Lvl;
        stat.VipLvl = player.VipLvl;
        stat.MonthCardUser = player.IsMonthCardUser;
        stat.Cup = player.DanLv;
        stat.LastRoleId = player.RoleId;
        // A negative score wraps here: -5 is stored as 4294967291, and casting it back to int
        // restores -5.
        stat.Score = (uint)player.Score;
        stat.Roles.Add(player.CollectRoleStats());
        foreach (var (title, value) in player.GetTitleData())
            stat.TitleIds[title] = (uint)value;

        FillCounters(player.Stat, stat);
        FillConditions(player.Stat, stat);
    }

    private Msg.CSDTCampData CreateTeamResult(BattleTeam team, uint winCamp)
    {
        // With winning camp 1, camp 1 gets rank 0 and Win, camp 2 rank 1 and Fail. With winning
        // camp 0, camps 1 and 2 both get rank 1 and Draw.
        var isWinner = team.CampId == winCamp;
        var result = new Msg.CSDTCampData
        {
            Camp = team.CampId,
            Rank = isWinner ? 0u : 1u,
            WinType = winCamp == 0 ? Msg.WINTYPE.Draw : isWinner ? Msg.WINTYPE.Win : Msg.WINTYPE.Fail,
        };

        foreach (var player in team.PlayerList)
        {
            var stat = new Msg.CSDTPvpPlayerStat();
            FillResultPlayerData(player, stat);
            result.PlayerStat.Add(stat);
        }

        // The field is unsigned, but scores of losers can be negative.
        InsertionSorter.InsertionSort(result.PlayerStat, (a, b) => ((int)b.Score).CompareTo((int)a.Score));
        return result;
    }

    private static void FillCounters(BattlePlayerStat from, Msg.CSDTPvpPlayerStat to)
    {
        to.KillNum = (uint)from.KillNumber;
        to.DeathNum = (uint)from.DeathNumber;
        to.AssistKillNum = (uint)from.AssistNumber;
        to.TerrainKillNum = (uint)from.TerrainKillNumber;
        to.KillAlone = (uint)from.SingleKill;
        to.MaxKillStreakNum = (uint)from.MaxComboKill;
        to.LegendaryKill.Add(from.KillComCntDict);
        to.SkillNum = (uint)from.SkillCastlCnt;
        to.UltimateSkillNum = (uint)from.UltimateSkillCastCnt;
        to.BloodBottleNum = (uint)from.GetRecordCount(BattlePlayerRecordType.HpCollection);
        to.AccelerateCount = (uint)from.GetRecordCount(BattlePlayerRecordType.AccCollection);

        // Adding before converting loses less to truncation: three amounts of 0.05 give 1
        // together, but 0 each if converted separately.
        to.TotalOutputDamage = ToDisplay(from.PlayerDamage + from.MonsterDamage + from.BuildingDamage);
        to.TotalDamage = ToDisplay(from.Suffer);
        to.TotalCure = ToDisplay(from.PlayerCure);
        to.ToTowerDamage = ToDisplay(from.BuildingDamage);
        to.ToMinionDamage = ToDisplay(from.SoliderDamage);
    }

    /// <summary>Counters for tasks and achievements.</summary>
    private static void FillConditions(BattlePlayerStat from, Msg.CSDTPvpPlayerStat to)
    {
        foreach (var (condition, value) in from.OtherStat1)
            to.OtherStat1[(uint)condition] = (uint)value;

        // These derived conditions are written after the loop, so they replace a recorded value
        // with the same key. When a condition does not hold, no entry is added for it.
        if (from.MaxUseSkillLvl != 3)
            to.OtherStat1[(uint)Msg.CONDTYPE.EscapeMvpZeroThreeLevelSkill] = 1;
        // Needs at least one kill: 5 kills without a death store 5, while a player with neither
        // gets no entry.
        if (from is { DeathNumber: 0, KillNumber: > 0 })
            to.OtherStat1[(uint)Msg.CONDTYPE.KillZeroDeath] = (uint)from.KillNumber;

        foreach (var (condition, values) in from.OtherStat2)
        {
            // Each condition needs its own map, since the message keeps a reference to it.
            var map = new Msg.CSDTMap();
            foreach (var (key, value) in values)
                map.Map[(uint)key] = (uint)value;
            to.OtherStat2[(uint)condition] = map;
        }
    }

    /// <summary>Converts damage and healing to the scale that players see.</summary>
    private static uint ToDisplay(long amount) => (uint)(amount * GameCommon.DamageDisplayFactor / FixedMath.One);
}
