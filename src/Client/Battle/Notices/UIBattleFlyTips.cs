namespace Skirmish.Client;

/// <summary>A message that flies in, stays for the given time, and flies out with a sound.</summary>
[ResourceConfig("UI/Battle/UIBattleFlyTips")]
public sealed class UIBattleFlyTips : UIMenu<UIBattleFlyTips>
{
    // When the sound is played, as a fraction of the clip's length.
    private const float OutSoundFraction = 0.2f;
    private const float TargetTime = 2.5f;

    public Label Tips;
    public ClipPlayer Anim;
    public string ClipIn = "In";
    public string ClipOut = "Out";
    public Image BgImg;
    public Image IconImg;

    /// <summary>Indexed by <c>campType</c>: no particular side, the own side, the enemy side.</summary>
    public Sprite[] BgSprites = [];
    public Sprite[] IconSprites = [];

    public string AudioOut = "AbRes/Audio/UI/click";
    public float outVolume = 1;

    private double _readableUntil;

    /// <summary>Shows the goal of the mode at the start of a battle.</summary>
    public static void ShowTarget(GameMode mode) => Show(ModeTexts.Call(mode, GameStuff.HostCamp), TargetTime);

    /// <summary>The message stays until <see cref="Hide"/> if the duration is 0 or less.</summary>
    public static void Show(string txt, float duration) => Show(txt, 0, duration);

    /// <param name="campType">0: no particular side; 1: the own side; 2: the enemy side.</param>
    public static void Show(string txt, int campType, float duration)
    {
        if (GameStuff.GameContext is not { FrameSynchr.IsSpeedUpMode: false })
            return;
        CreateInstance();
        Instance.Init(txt, campType, duration);
    }

    public static void Hide()
    {
        if (HasInstance)
            Instance.DoHide();
    }

    protected override void Initialize() => AudioManager.Instance.GetAudioClip(AudioOut);

    private void Init(string txt, int campType, float duration)
    {
        SaveUnreadMessage(txt);
        Tips.Text = txt;
        _readableUntil = Clock.Time + duration;
        BgImg.Sprite = BgSprites[campType];
        IconImg.Sprite = IconSprites[campType];
        CancelDelays();
        IsVisable = true;
        Anim.Replay(ClipIn);
        Anim.Sample();
        if (duration > 0)
            Delay(DoHide, Anim.LengthOf(ClipIn) + duration);
    }

    /// <summary>Moves a message that is replaced too early to the event list, so that it can still be read.</summary>
    private void SaveUnreadMessage(string next)
    {
        if (SceneNode.ActiveSelf && Clock.Time < _readableUntil && Tips.Text != next && UIBattle.HasInstance)
            UIBattle.Instance.BattleTips.AddTips(GameStuff.HostCamp, Tips.Text);
    }

    private void DoHide()
    {
        _readableUntil = 0;
        CancelDelays();
        Anim.CrossFade(ClipOut);
        Delay(PlayOutAudio, OutSoundFraction * Anim.LengthOf(ClipOut));
        Delay(HideImpl, Anim.LengthOf(Anim.DefaultClip));
    }

    private void PlayOutAudio() => AudioManager.Instance.PlaySound(AudioOut, outVolume);

    private void HideImpl() => IsVisable = false;
}
