namespace Skirmish.Battle;

/// <summary>What the end of a battle shows and reports.</summary>
public class GameResultData
{
    public readonly List<Msg.CSDTCampData> TeamResult = [];
    public uint WinCamp;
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

    public Msg.CSDTPvpPlayerStat? GetPlayerStat(BattlePlayer player) => throw new NotSupportedException("GameResultData.GetPlayerStat");
    public Msg.CSDTCampData? GetTeam(uint camp) => throw new NotSupportedException("GameResultData.GetTeam");
    public Msg.CSDTCampData? GetTeamByRank(uint rank) => throw new NotSupportedException("GameResultData.GetTeamByRank");

    /// <summary>Below all others for an absent camp.</summary>
    public uint GetRank(uint camp) => throw new NotSupportedException("GameResultData.GetRank");
}
