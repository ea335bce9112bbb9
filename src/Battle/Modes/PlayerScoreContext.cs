namespace Skirmish.Battle;

/// <summary>A battle in which a camp has what its players hold.</summary>
public abstract class PlayerScoreContext<TCfg> : GameContext<TCfg>, IScoreMonitor
    where TCfg : GameModeConfig
{
    public virtual int GetCampScore(uint campId) => PlayerMgr.GetTeam(campId) is { } team ? ScoreOf(team) : 0;

    /// <summary>There is nothing that belongs to a camp itself.</summary>
    public void ChangeCampScore(int score, Entity ent)
    {
    }

    public override uint GetWinCamp()
    {
        if (PlayerMgr.TeamList is not [var first, var second, ..])
            return 0;

        var lead = ScoreOf(first) - ScoreOf(second);
        return lead == 0 ? 0 : lead > 0 ? first.CampId : second.CampId;
    }

    protected override void FillResultDataEx(GameResultData result)
    {
        for (var i = 0; i < result.TeamResult.Count; i++)
            result.CampValues[i] = PlayerMgr.GetTeam((uint)i + 1) is { } team ? (uint)ScoreOf(team) : 0;
    }

    protected virtual int ScoreOf(BattlePlayer player) => player.ModeScore;

    protected int ScoreOf(BattleTeam team)
    {
        var sum = 0;
        foreach (var player in team.PlayerList)
            sum += ScoreOf(player);
        return sum;
    }
}
