/*
 * Extends the lane panel with a delivery bar and a label for each side. Initialize lets the base
 * class prepare the minimap, then marks the delivery areas and subscribes to the start of a wave.
 * OnLateUpdate polls score and need for both slots and redraws on a change.
 */
namespace Skirmish.Client;

/// <summary>
/// The panel of the second MOBA mode. Shows the points that each side has delivered for its next wave of monsters, and announces the
/// waves.
/// </summary>
[ModeUI]
[GameMode(GameMode.Moba2)]
[ResourceConfig("UI/Battle/Mode/UIMoba2ModeInfo")]
public sealed class UIMoba2ModeInfo : UILaneModeInfo<UIMoba2ModeInfo, Moba2ModeConfig>
{
    private const float WaveTipTime = 4;

    public string DeliverAreaIconTmpl = "UI/Battle/Minimap/Jar";

    // Indexed by slot: own side, enemy side.
    public Image[] CampScoreSliders;
    public Label[] CampScore;

    /// <summary>
    /// The values on display, by slot. A score of -1 forces the first draw.
    /// </summary>
    private readonly (int Score, int Need)[] _shown = [(-1, 0), (-1, 0)];
    private Moba2ModeContext? _context;

    /// <summary>
    /// Puts fighters on the same layer as the other icons instead of above them.
    /// </summary>
    protected override int RoleLayer => 0;

    protected override void Initialize()
    {
        base.Initialize();
        _context = GameStuff.GameContext as Moba2ModeContext;
        if (_context == null)
            return;

        MarkAll(_context.ScoreDeliverEntityList, DeliverAreaIconTmpl);
        _context.MechanismBeginCallback += OnMechanismBegin;
    }

    protected override void Uninitialize()
    {
        _context?.MechanismBeginCallback -= OnMechanismBegin;
        base.Uninitialize();
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        for (var slot = 0; slot < _shown.Length && _context != null; slot++)
        {
            var score = _context.GetCampScore(CampOf(slot));
            var need = _context.GetCampBatchNeedScore(CampOf(slot));
            // Compares both values, because the label and the bar must also change when only the
            // need does.
            if (_shown[slot] == (score, need))
                continue;

            _shown[slot] = (score, need);
            // The cast avoids integer division: 30 of 120 fills 0.25 of the bar instead of 0.
            CampScoreSliders[slot].FillAmount = (float)score / need;
            CampScore[slot].Text = $"{score}/{need}";
        }
    }

    private void OnMechanismBegin()
    {
        // The context is not null here, because the callback is subscribed only after that check.
        var isOwn = _context!.CurMechanismCamp == GameStuff.HostCamp;
        UIBattleFlyTips.Show(Texts.Get(isOwn ? "BattleEvent_17_1_1" : "BattleEvent_17_1_2"), isOwn ? 0 : 1, WaveTipTime);
    }
}
