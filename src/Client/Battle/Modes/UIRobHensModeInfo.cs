/*
 * Shows both sides' eggs through the inherited score panel and adds two messages. A reminder
 * appears when a player who already carries a hen touches another, and a warning appears once when
 * a side nears the winning score. Both are polled in OnLateUpdate, which does nothing without a
 * hens context.
 */
namespace Skirmish.Client;

/// <summary>The eggs of each side, and a warning when one side is close to winning.</summary>
[ModeUI]
[GameMode(GameMode.RobHens)]
[ResourceConfig("UI/Battle/Mode/UIRobHensModeInfo")]
public sealed class UIRobHensModeInfo : UICampScoreInfo<UIRobHensModeInfo>
{
    private const float WarningTime = 5;
    private const float BannerTime = 4;

    // Seconds between two reminders that a player can carry only one hen.
    private const float ReminderInterval = 3;

    private RobHensModeContext? _context;
    private double _lastReminderTime;
    private bool _isWarned;

    protected override int FullScore => Config.WinScore;

    private static RobHensModeConfig Config => GameConfig.Instance.RobHensMode;

    protected override void Initialize()
    {
        base.Initialize();
        _context = GameStuff.GameContext as RobHensModeContext;
    }

    protected override void OnLateUpdate()
    {
        if (_context == null)
            return;

        // The cheap interval test comes first, so the hens are searched only when a reminder may
        // be shown.
        if (Clock.RealTime - _lastReminderTime > ReminderInterval && TouchesSecondHen(_context))
        {
            _lastReminderTime = Clock.RealTime;
            UIBattleEventTips.Show(null, Texts.Get("BattleEvent_15_3"), -1, BannerTime);
        }

        base.OnLateUpdate();
        // With a warning score of 8, scores of 8 and 5 warn for the own side, and 5 and 8 for the
        // enemy. A tie counts as the own side.
        if (!_isWarned && Math.Max(GetScore(0), GetScore(1)) >= Config.WarningScore)
            Warn(isOwn: GetScore(0) >= GetScore(1));
    }

    private static bool TouchesSecondHen(RobHensModeContext context)
    {
        // A player without a carry component yields null here, which differs from the hen's id, so
        // the result is false.
        if (GameStuff.HostEntity is not { } host || host.GetComponent<ComCarryPackage>()?.CurItemResId != Config.ScoreEntResId)
            return false;

        foreach (var handle in context.HensList)
        {
            // Counts only hens that nobody holds and that have a body, up to and including the
            // body's radius from the player.
            if (handle.Value is { DirectOwner: null, Physics2D: { } body } hen
                && hen.Transform2D.Pos.Distance(host.Transform2D.Pos) <= body.Radius)
                return true;
        }
        return false;
    }

    private void Warn(bool isOwn)
    {
        // Never reset, so later score changes do not repeat the warning.
        _isWarned = true;
        var text = Texts.Get(isOwn ? "BattleEvent_15_1" : "BattleEvent_15_2", Config.WarningScore);
        UIBattleFlyTips.Show(text, isOwn ? 0 : 2, WarningTime);
    }
}
