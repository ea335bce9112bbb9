namespace Skirmish.Client;

/// <summary>The total score of each team, and the time. Used in battles whose mode has no panel of its own.</summary>
[ModeUI]
[ResourceConfig("UI/Battle/Mode/UIMeleeModeInfo")]
public sealed class UIMeleeModeInfo : UIModeInfo<UIMeleeModeInfo>
{
    /// <summary>The scores of the own side and of the enemy side.</summary>
    public Label[] ScoreAry;

    private readonly long[] _shown = [-1, -1];

    protected override void Initialize()
    {
        if (GameTimeSec > 0)
            ShowTime();
    }

    protected override void OnLateUpdate()
    {
        if (GameStuff.GameContext is not { } battle)
            return;

        for (var slot = 0; slot < ScoreAry.Length; slot++)
        {
            var score = ScoreOf(battle.PlayerMgr.GetTeam(CampOf(slot))) / FixedMath.One;
            if (score == _shown[slot])
                continue;

            _shown[slot] = score;
            ScoreAry[slot].Text = score.ToString();
        }
    }

    private static long ScoreOf(BattleTeam? team)
    {
        var score = 0L;
        foreach (var player in team?.PlayerList ?? [])
            score += player.Score;
        return score;
    }
}
