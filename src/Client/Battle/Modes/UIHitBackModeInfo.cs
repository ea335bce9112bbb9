namespace Skirmish.Client;

/// <summary>How many lives each side has left, and the time.</summary>
[ModeUI]
[GameMode(GameMode.HitBack)]
[ResourceConfig("UI/Battle/Mode/UIHitBackModeInfo")]
public sealed class UIHitBackModeInfo : UIModeInfo<UIHitBackModeInfo>
{
    /// <summary>The own side's lives and the others'.</summary>
    public UIScoreBoard[] ScoreBoards = [];

    protected override void Initialize()
    {
        if (GameTimeSec > 0)
            ShowTime();
        foreach (var board in ScoreBoards)
            board.SetScore(0);
    }

    protected override void OnLateUpdate()
    {
        if (GameStuff.GameContext is not HitBackModeContext battle)
            return;

        for (var slot = 0; slot < ScoreBoards.Length; slot++)
        {
            var lives = battle.GetCampLifeCnt(CampOf(slot));
            if (lives != ScoreBoards[slot].Score)
                ScoreBoards[slot].ChangeScore(lives);
        }
    }
}
