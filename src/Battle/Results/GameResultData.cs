namespace Skirmish.Battle;

/// <summary>The result of a battle, for the result page and the report to the server.</summary>
public class GameResultData
{
    public readonly List<Msg.CSDTCampData> TeamResult = [];
    public uint WinCamp;

    /// <summary>Two numbers whose meaning depends on the mode, for example the remaining lives of each team.</summary>
    public readonly uint[] CampValues = new uint[2];
    public uint MvpRoleId;
    public readonly List<uint> MvpSkillIds = [];

    public void Reset()
    {
        TeamResult.Clear();
        MvpSkillIds.Clear();
        WinCamp = MvpRoleId = 0;
        Array.Clear(CampValues);
    }

    public Msg.CSDTPvpPlayerStat? GetPlayerStat(BattlePlayer player) =>
        TeamResult.SelectMany(team => team.PlayerStat).FirstOrDefault(stat => stat.Id == player.UserId);

    public Msg.CSDTCampData? GetTeam(uint camp) => TeamResult.Find(team => team.Camp == camp);
    public Msg.CSDTCampData? GetTeamByRank(uint rank) => TeamResult.Find(team => team.Rank == rank);

    /// <summary>A camp that did not take part ranks below all others.</summary>
    public uint GetRank(uint camp) => GetTeam(camp)?.Rank ?? (uint)TeamResult.Count;
}
