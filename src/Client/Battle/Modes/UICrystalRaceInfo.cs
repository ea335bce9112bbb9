namespace Skirmish.Client;

/// <summary>
/// The panel of modes in which a side wins by keeping enough crystals for some time. Shows that countdown and speeds up the music.
/// </summary>
public abstract class UICrystalRaceInfo<T, TCfg> : UICampScoreInfo<T>
    where T : UICrystalRaceInfo<T, TCfg>
    where TCfg : CrystalRaceConfig
{
    /// <summary>Shown in place of the time if the battle has no time limit.</summary>
    public SceneNode V;

    /// <summary>Indexed by slot. Played when the side's score changes, and during its countdown.</summary>
    public ClipPlayer[] Anims;

    /// <summary>The clip to play during a countdown.</summary>
    public string CountdownAnim = "";

    /// <summary>The background of the countdown text, in the colour of the side that is about to win.</summary>
    public Image CountdownBox;

    public Label CountdownTxt;
    public string CountdownAudio = "";

    private CrystalRaceContext<TCfg>? _context;
    private uint _countDownCamp;

    public override int CountDownMs => _context is { CountDownCamp: not 0 } ? _context.CountDownTimeMs : 0;

    protected override int FullScore => _context?.ModeCfg.CountDownScore ?? 1;

    protected abstract string OwnCountDownText { get; }
    protected abstract string EnemyCountDownText { get; }

    protected override void Initialize()
    {
        _context = GameStuff.GameContext as CrystalRaceContext<TCfg>;
        base.Initialize();
        CountdownBox.SceneNode.SetActive(false);
        V.SetActive(GameTimeSec <= 0);
        if (GameTimeSec > 0)
            ShowTime();
        ShowCountDown();
    }

    protected override void OnLateUpdate()
    {
        if (_context == null)
            return;

        var camp = _context.Finished ? 0 : _context.CountDownCamp;
        if (camp != _countDownCamp)
            ChangeCountDown(camp);
        base.OnLateUpdate();
    }

    protected override void OnScoreChange(int slot)
    {
        if (CampOf(slot) != _countDownCamp)
            Anims[slot].Replay();
    }

    private static int SlotOf(uint camp) => camp == GameStuff.HostCamp ? 0 : 1;

    private void ChangeCountDown(uint camp)
    {
        if (_countDownCamp != 0)
            Anims[SlotOf(_countDownCamp)].Replay();

        _countDownCamp = camp;
        CountdownBox.SceneNode.SetActive(camp != 0);
        AudioManager.Instance.SetBgmSpeed(camp == 0 ? 1 : GameConfig.Instance.BgmSpeedUpVal);
        if (camp == 0)
            return;

        AudioManager.Instance.PlaySound(CountdownAudio, 1);
        Anims[SlotOf(camp)].Play(CountdownAnim);
        CountdownTxt.Text = camp == GameStuff.HostCamp ? OwnCountDownText : EnemyCountDownText;
        CountdownBox.Color = CampColors.Of(camp);
    }
}
