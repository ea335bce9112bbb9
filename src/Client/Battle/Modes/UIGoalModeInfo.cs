namespace Skirmish.Client;

/// <summary>
/// The panel of modes in which goals count: each side's goals as a number and as a row of marks, and the time. Speeds up the music in
/// the last minute.
/// </summary>
public abstract class UIGoalModeInfo<T, TCfg> : UIModeInfo<T>
    where T : UIGoalModeInfo<T, TCfg>
    where TCfg : GoalModeConfig
{
    private const float OverTimeTipTime = 3.5f;

    /// <summary>Shown in place of the time if the battle has no time limit.</summary>
    public SceneNode V;

    /// <summary>Indexed by slot: own side, enemy side.</summary>
    public Label[] Scores;

    private readonly int[] _scores = new int[2];
    private GoalModeContext<TCfg>? _context;
    private bool _isOverTime;

    public override bool IsOverTime => _context is { IsOverTime: true };

    protected override int ExtraTimeSec => _context?.ModeCfg.ExtraTimeSec ?? 0;

    protected abstract string LastMinuteText { get; }
    protected abstract string OverTimeText { get; }

    /// <summary>Returns the marks of a slot, one for each goal.</summary>
    protected abstract SceneNode[] MarksOf(int slot);

    protected override void Initialize()
    {
        ShowTimeLeft(V);
        if (UITimeCounter.HasInstance)
            UITimeCounter.Instance.OneMiniuteEvtTips = LastMinuteText;
        for (var slot = 0; slot < _scores.Length; slot++)
            ShowScore(slot, 0);

        _context = GameStuff.GameContext as GoalModeContext<TCfg>;
        _context?.KeyTimeCallback += SpeedUpMusic;
    }

    protected override void Uninitialize()
    {
        _context?.KeyTimeCallback -= SpeedUpMusic;
        base.Uninitialize();
    }

    protected override void OnLateUpdate()
    {
        if (_context == null)
            return;

        if (!_isOverTime && _context.IsOverTime)
        {
            _isOverTime = true;
            UIBattleFlyTips.Show(OverTimeText, OverTimeTipTime);
        }

        for (var slot = 0; slot < _scores.Length; slot++)
        {
            var score = _context.GetCampScore(CampOf(slot));
            if (score != _scores[slot])
                ShowScore(slot, score);
        }
    }

    private void ShowScore(int slot, int score)
    {
        _scores[slot] = score;
        Scores[slot].Text = score.ToString();
        var marks = MarksOf(slot);
        for (var i = 0; i < marks.Length; i++)
            marks[i].SetActive(i < score);
    }
}
