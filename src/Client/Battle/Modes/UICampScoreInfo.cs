namespace Skirmish.Client;

/// <summary>The panel of modes in which a side wins with a certain score: the score of both sides as number and bar.</summary>
public abstract class UICampScoreInfo<T> : UIModeInfo<T> where T : UICampScoreInfo<T>
{
    // Indexed by slot: own side, enemy side.
    public Image[] RatioSlider;
    public Label[] ScoreText;

    private readonly int[] _scores = new int[2];

    /// <summary>The score for a full bar.</summary>
    protected abstract int FullScore { get; }

    protected override void Initialize()
    {
        for (var slot = 0; slot < _scores.Length; slot++)
            ShowScore(slot, 0);
    }

    protected override void OnLateUpdate()
    {
        if (GameStuff.GameContext is not IScoreMonitor battle)
            return;

        for (var slot = 0; slot < _scores.Length; slot++)
        {
            var score = battle.GetCampScore(CampOf(slot));
            if (score == _scores[slot])
                continue;

            ShowScore(slot, score);
            OnScoreChange(slot);
        }
    }

    protected int GetScore(int slot) => _scores[slot];

    protected virtual void OnScoreChange(int slot) { }

    private void ShowScore(int slot, int score)
    {
        _scores[slot] = score;
        ScoreText[slot].Text = score.ToString();
        RatioSlider[slot].FillAmount = Math.Clamp((float)score / FullScore, 0, 1);
    }
}
