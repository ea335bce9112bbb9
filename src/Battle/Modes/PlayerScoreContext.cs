namespace Skirmish.Battle;

/// <summary>A battle in which a camp has what its players hold.</summary>
public abstract class PlayerScoreContext<TCfg> : GameContext<TCfg>, IScoreMonitor
    where TCfg : GameModeConfig
{
    public virtual int GetCampScore(uint campId) => SumOf(campId);

    /// <summary>There is nothing that belongs to a camp itself.</summary>
    public void ChangeCampScore(int score, Entity ent)
    {
    }

    public override uint GetWinCamp() => FindLeader(0, out _);

    /// <summary>The camp that has most, if it has so much at least; nobody leads in a draw.</summary>
    protected uint FindLeader(int least, out int best)
    {
        var leader = 0u;
        best = 0;
        foreach (var team in PlayerMgr.TeamList)
        {
            var score = ScoreOf(team);
            if (score < least || score < best)
                continue;

            leader = score > best ? team.CampId : 0;
            best = score;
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
