namespace Skirmish.Battle;

/// <content>The players' result scores. They are fixed-point numbers during the calculation, and integers afterwards.</content>
public partial class GameContext
{
    protected virtual void CalcScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
            player.Score = 0;

        AddKdaScore();
        AddDhcScore();
        AddWinLoseScore();
        AddModeScore();

        foreach (var player in PlayerMgr.PlayerList)
            player.Score /= FixedMath.One;

        MakeScoreUnique();
    }

    /// <summary>Score for kills and assists, divided by the deaths.</summary>
    protected virtual void AddKdaScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            var stat = player.Stat;
            var killScore = ModeCfgBase.KillScore * stat.KillNumber + ModeCfgBase.AssistScore * stat.AssistNumber;
            player.Score += killScore / (stat.DeathNumber + 1);
        }
    }

    /// <summary>Score for damage dealt, damage taken and healing.</summary>
    protected virtual void AddDhcScore()
    {
        var config = GameConfig.Instance;
        foreach (var player in PlayerMgr.PlayerList)
        {
            player.Score += FixedMath.FixMul(player.Stat.PlayerDamage, config.DamageScoreRatio)
                + FixedMath.FixMul(player.Stat.Suffer, config.HurtScoreRatio)
                + FixedMath.FixMul(player.Stat.PlayerCure, config.CureScoreRatio);
        }
    }

    protected virtual void AddWinLoseScore()
    {
        var winCamp = GetWinCamp();
        if (winCamp == 0)
            return;

        var config = GameConfig.Instance;
        foreach (var player in PlayerMgr.PlayerList)
            player.Score += player.CampId == winCamp ? config.WinCampScore : -config.LoseCampScore;
    }

    protected virtual void AddModeScore()
    {
    }

    /// <summary>Raises scores until all of them differ. Players with equal scores keep the order in which they were created.</summary>
    protected virtual void MakeScoreUnique()
    {
        var ranking = new List<BattlePlayer>(PlayerMgr.PlayerList);
        InsertionSorter.InsertionSort(ranking, (a, b) => b.Score.CompareTo(a.Score));

        for (var i = ranking.Count - 2; i >= 0; i--)
            ranking[i].Score = Math.Max(ranking[i].Score, ranking[i + 1].Score + 1);
    }
}
