namespace Skirmish.Battle;

/// <summary>A mode in which a camp's score is the sum of its players' scores.</summary>
public abstract class PlayerScoreContext<TCfg> : GameContext<TCfg>, IScoreMonitor
    where TCfg : GameModeConfig
{
    public virtual int GetCampScore(uint campId) => SumOf(campId);

    /// <summary>Does nothing, because camps have no score of their own.</summary>
    public void ChangeCampScore(int score, Entity ent)
    {
    }

    public override uint GetWinCamp() => FindLeader(0, out _);

    /// <summary>The camp with the highest score, if it is at least <paramref name="minScore"/>. 0 in a draw.</summary>
    protected uint FindLeader(int minScore, out int bestScore)
    {
        var leader = 0u;
        bestScore = 0;
        foreach (var team in PlayerMgr.TeamList)
        {
            var score = ScoreOf(team);
            if (score < minScore || score < bestScore)
                continue;

            leader = score > bestScore ? team.CampId : 0;
            bestScore = score;
        }
        return leader;
    }

    protected override void FillResultDataEx(GameResultData result)
    {
        for (var i = 0; i < result.CampValues.Length; i++)
            result.CampValues[i] = (uint)SumOf((uint)i + 1);
    }

    protected virtual int ScoreOf(BattlePlayer player) => player.ModeScore;

    protected int ScoreOf(BattleTeam team)
    {
        var sum = 0;
        foreach (var player in team.PlayerList)
            sum += ScoreOf(player);
        return sum;
    }

    private int SumOf(uint campId) => PlayerMgr.GetTeam(campId) is { } team ? ScoreOf(team) : 0;
}
