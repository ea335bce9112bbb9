namespace Skirmish.Client;

/// <summary>The panel of ball games. Announces each goal of a player with a banner and a sound.</summary>
public abstract class UIBallModeInfo<T, TCfg> : UIGoalModeInfo<T, TCfg>
    where T : UIBallModeInfo<T, TCfg>
    where TCfg : BallModeConfig
{
    private const float BannerTime = 4;

    public SceneNode[] selfBalls = [];
    public SceneNode[] enemyBalls = [];

    /// <summary>Played for an own goal.</summary>
    public string WulongScoreAudio = "";

    public string SelfScoreAudio = "";
    public string EnemyScoreAudio = "";

    private BallModeContext<TCfg>? _context;

    protected abstract string GoalText { get; }
    protected abstract string OwnGoalText { get; }

    protected override SceneNode[] MarksOf(int slot) => slot == 0 ? selfBalls : enemyBalls;

    protected override void Initialize()
    {
        base.Initialize();
        _context = GameStuff.GameContext as BallModeContext<TCfg>;
        _context?.PlayerGoalInCallback += OnGoalIn;
    }

    protected override void Uninitialize()
    {
        _context?.PlayerGoalInCallback -= OnGoalIn;
        base.Uninitialize();
    }

    private void OnGoalIn(BattlePlayer player, Entity goal)
    {
        var isOwnGoal = player.CampId == goal.CampId;
        UIBattleEventTips.Show(player, isOwnGoal ? OwnGoalText : GoalText, -1, BannerTime);
        AudioManager.Instance.PlaySound(
            isOwnGoal ? WulongScoreAudio : player.CampId == GameStuff.HostCamp ? SelfScoreAudio : EnemyScoreAudio, 1);
    }
}
