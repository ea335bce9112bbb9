namespace Skirmish.Client;

/// <summary>What both teams' players have scored together, and the time: for battles that no mode has rules for.</summary>
[ModeUI]
[ResourceConfig("UI/Battle/Mode/UIMeleeModeInfo")]
public sealed class UIMeleeModeInfo : UIModeInfo<UIMeleeModeInfo>
{
    /// <summary>The own side's and the others'.</summary>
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
