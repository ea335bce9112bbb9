namespace Skirmish.Client;

/// <summary>The remaining lives of each side, and the time.</summary>
[ModeUI]
[GameMode(GameMode.HitBack)]
[ResourceConfig("UI/Battle/Mode/UIHitBackModeInfo")]
public sealed class UIHitBackModeInfo : UIModeInfo<UIHitBackModeInfo>
{
    /// <summary>The lives of the own side and of the enemy side.</summary>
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
