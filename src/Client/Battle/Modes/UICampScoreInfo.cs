namespace Skirmish.Client;

/// <summary>The panel of a battle in which each side needs so many points: who has how many, as a number and as a bar.</summary>
public abstract class UICampScoreInfo<T> : UIModeInfo<T> where T : UICampScoreInfo<T>
{
    // The own side's and the other's.
    public Image[] RatioSlider;
    public Label[] ScoreText;

    private readonly int[] _scores = new int[2];

    /// <summary>What fills a bar.</summary>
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
