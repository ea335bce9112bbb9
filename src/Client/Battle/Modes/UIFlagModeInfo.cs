/*
 * Adds the flag mode's messages and sounds to the score, marks and overtime tip of the goal panel.
 * Scoring, returning and taking a flag arrive as callbacks from the flag context, and the handlers
 * choose text or sound by whether the player is on the local side. One message has no callback:
 * OnLateUpdate polls CannotDeliver to tell the player why a delivery does not count. Initialize
 * and Uninitialize must subscribe and unsubscribe the same handlers.
 */
namespace Skirmish.Client;

/// <summary>The number of captured flags, and messages about taken and returned flags.</summary>
[ModeUI]
[GameMode(GameMode.Flag)]
[ResourceConfig("UI/Battle/Mode/UIFlagModeInfo")]
public sealed class UIFlagModeInfo : UIGoalModeInfo<UIFlagModeInfo, FlagModeConfig>
{
    private const float BannerTime = 4;
    private const double DeliverFailInterval = 3;
    /// <summary>
    /// A fixed-point distance, one unit long, to match the fixed-point positions of the entities.
    /// </summary>
    private const long DeliverDistance = FixedMath.One;

    public SceneNode[] selfFlags = [];
    public SceneNode[] enemyFlags = [];

    public string SelfScoreAudio = "";
    public string EnemyScoreAudio = "";
    public string SelfReturnAudio = "";
    public string SelfRobAudio = "";
    public string EnemyRobAudio = "";

    private FlagModeContext? _context;
    /// <summary>
    /// Real time in seconds at which the failed delivery was last reported.
    /// </summary>
    private double _lastNtfDeliverFailTime;

    protected override string LastMinuteText => Texts.Get("BattleEvent_5_6");
    protected override string OverTimeText => Texts.Get("BattleEvent_5_7");

    /// <summary>
    /// True if the player stands at the own base with the enemy's flag, but cannot score because the own flag is not there.
    /// </summary>
    private bool CannotDeliver =>
        GameStuff.HostEntity is { } host
        && _context?.GetFlagBase(GameStuff.HostCamp) is { Flag: not null, IsFlagInBase: false } flagBase
        && _context.GetFlag(GameStuff.EnemyCamp)?.GetOwnerEntity() == host
        && host.Transform2D.Pos.Distance(flagBase.Entity.Transform2D.Pos) <= DeliverDistance;

    /// <summary>
    /// The base class turns on the first marks up to the score, so a score of 2 shows marks 0 and 1
    /// and hides the rest.
    /// </summary>
    protected override SceneNode[] MarksOf(int slot) => slot == 0 ? selfFlags : enemyFlags;

    protected override void Initialize()
    {
        base.Initialize();
        foreach (var audio in (string[])[SelfScoreAudio, EnemyScoreAudio, SelfReturnAudio, SelfRobAudio, EnemyRobAudio])
            Warmupper.WarmupAudio(audio);

        _context = GameStuff.GameContext as FlagModeContext;
        if (_context == null)
            return;
        _context.PlayerScoreCallback += OnPlayerScore;
        _context.PlayerReturnFlagCallback += OnPlayerReturnFlag;
        _context.PlayerRobFlagCallback += OnPlayerRobFlag;
    }

    protected override void Uninitialize()
    {
        if (_context != null)
        {
            _context.PlayerScoreCallback -= OnPlayerScore;
            _context.PlayerReturnFlagCallback -= OnPlayerReturnFlag;
            _context.PlayerRobFlagCallback -= OnPlayerRobFlag;
        }
        // The base class removes its own music callback and destroys the time displays, so this
        // call must stay.
        base.Uninitialize();
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        // The interval is tested first, so the flag and distance checks are skipped while a recent
        // message holds. A message at second 10 blocks the next one up to and including second 13.
        if (Clock.RealTime - _lastNtfDeliverFailTime <= DeliverFailInterval || !CannotDeliver)
            return;

        _lastNtfDeliverFailTime = Clock.RealTime;
        UIBattleEventTips.Show(GameStuff.HostPlayer, Texts.Get("BattleEvent_5_5"), -1, BannerTime);
    }

    private static bool IsFriend(BattlePlayer player) => player.CampId == GameStuff.HostCamp;

    private static void AddTips(BattlePlayer player, string text)
    {
        // The battle screen may not exist when a callback arrives. The tip is dropped then.
        if (UIBattle.HasInstance)
            UIBattle.Instance.BattleTips.AddTips(player, text);
    }

    private void OnPlayerScore(BattlePlayer player)
    {
        // Players with role 0 get no banner or sound. The score itself still updates, because the
        // base class polls it.
        if (player.RoleId == 0)
            return;

        var text = IsFriend(player) ? Texts.Get("BattleEvent_5_1") : Texts.Get("BattleEvent_5_2");
        UIBattleEventTips.Show(player, text, -1, BannerTime);
        AudioManager.Instance.PlaySound(IsFriend(player) ? SelfScoreAudio : EnemyScoreAudio, 1);
    }

    private void OnPlayerReturnFlag(BattlePlayer player)
    {
        AddTips(player, Texts.Get("BattleEvent_5_4"));
        // A return by the enemy shows a tip but plays no sound, unlike a taken flag, which has a
        // sound for either side.
        if (IsFriend(player))
            AudioManager.Instance.PlaySound(SelfReturnAudio, 1);
    }

    private void OnPlayerRobFlag(BattlePlayer player)
    {
        AddTips(player, Texts.Get("BattleEvent_5_3"));
        AudioManager.Instance.PlaySound(IsFriend(player) ? SelfRobAudio : EnemyRobAudio, 1);
    }
}
