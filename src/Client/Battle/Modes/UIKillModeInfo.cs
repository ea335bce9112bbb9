/*
 * Shows the scores of the kill mode by polling the context each frame, and reports events through
 * callbacks. A death with a known killer adds a bounty tip. A spawned artifact is announced and
 * then watched through its own state callback, so that a further message appears when someone
 * picks it up. Uninitialize must detach from the context and from each watched artifact.
 */
namespace Skirmish.Client;

/// <summary>The score of each side, and messages about bounties and the artifact.</summary>
[ModeUI]
[GameMode(GameMode.Kill)]
[ResourceConfig("UI/Battle/Mode/UIKillModeInfo")]
public sealed class UIKillModeInfo : UIModeInfo<UIKillModeInfo>
{
    /// <summary>Shown in place of the time if the battle has no time limit.</summary>
    public SceneNode V;

    public Label[] ScoreText;

    /// <summary>Indexed by slot. Played when the side's score changes.</summary>
    public ClipPlayer[] Anims;

    public string ArtifactAppearAudio = "";

    /// <summary>
    /// The scores now on screen, by slot. They start at 0 like the labels, so a side without points
    /// does not play its clip at the start.
    /// </summary>
    private readonly int[] _scores = new int[2];
    /// <summary>
    /// The artifacts whose state callback is subscribed, kept so that Uninitialize can unsubscribe
    /// them.
    /// </summary>
    private readonly List<ComCarryItem> _artifacts = [];
    private KillModeContext? _context;
    private bool _overTime;

    public override bool IsOverTime => _context is { IsOverTime: true };
    /// <summary>
    /// Counts only during overtime. With a game time of 180 and 60 extra seconds, the time left is
    /// then measured against 240 seconds.
    /// </summary>
    protected override int ExtraTimeSec => GameConfig.Instance.KillMode.ExtraTimeSec;

    protected override void Initialize()
    {
        foreach (var text in ScoreText)
            text.Text = "0";

        ShowTimeLeft(V);
        _context = GameStuff.GameContext as KillModeContext;
        if (_context == null)
            return;
        _context.PlayerDeathCallback += OnPlayerDeath;
        _context.ArtifactSpawnCallback += OnArtifactSpawn;
    }

    protected override void Uninitialize()
    {
        foreach (var artifact in _artifacts)
            artifact.StateChangeCallback -= OnArtifactStateChange;
        if (_context != null)
        {
            _context.PlayerDeathCallback -= OnPlayerDeath;
            _context.ArtifactSpawnCallback -= OnArtifactSpawn;
        }
        base.Uninitialize();
    }

    protected override void OnLateUpdate()
    {
        if (_context == null)
            return;

        // The flag is never reset, so the overtime tip appears at most once per panel.
        if (!_overTime && _context.IsOverTime)
        {
            _overTime = true;
            UIBattleFlyTips.Show(Texts.Get("BattleEvent_10_4"), 3.5f);
        }

        for (var slot = 0; slot < _scores.Length; slot++)
        {
            var score = _context.GetCampScore(CampOf(slot));
            if (score == _scores[slot])
                continue;
            _scores[slot] = score;
            ScoreText[slot].Text = score.ToString();
            Anims[slot].Replay();
        }
    }

    private void OnPlayerDeath(BattlePlayer victim, BattlePlayer? killer, int score)
    {
        // The killer is null if no player caused the death, and then nobody earns a bounty tip.
        if (killer != null && UIBattle.HasInstance)
            UIBattle.Instance.BattleTips.AddTips(killer, Texts.Get("BattleEvent_10_1", score));
    }

    private void OnArtifactSpawn(Entity artifact)
    {
        AudioManager.Instance.PlaySound(ArtifactAppearAudio, 1);
        UIBattleFlyTips.Show(Texts.Get("BattleEvent_10_2", artifact.Res.LocalizedName), 3);
        // An artifact without this component is still announced, but there is no state to follow.
        if (artifact.GetComponent<ComCarryItem>() is not { } item)
            return;
        item.StateChangeCallback += OnArtifactStateChange;
        _artifacts.Add(item);
    }

    private void OnArtifactStateChange(ComCarryItem item, CarryItemState old, CarryItemState state)
    {
        // Other state changes, such as a drop, are ignored. Each new pickup is reported again.
        if (state != CarryItemState.Carrying)
            return;
        var text = Texts.Get("BattleEvent_10_3", item.Entity.Res.LocalizedName);
        UIBattleEventTips.Show(item.Entity.GetOwnerEntity()?.OwnerPlayer, text, -1, 4);
    }
}
