namespace Skirmish.Client;

/// <summary>Quick messages to the team: the first few have buttons, the others are in a menu.</summary>
public sealed class UISignalCtrlItem : UIPlayerCtrlItem
{
    // Seconds between two messages, in real time.
    private const float SignalInterval = 1;
    private const int FirstOtherSignal = 101;

    // Keys of the buttons.
    private static readonly Key[] Keys = [Key.Z, Key.X, Key.C];

    public SceneNode SignalBtns;

    /// <summary>Labels with the key names, hidden for touch input.</summary>
    public SceneNode[] KeyNodes;
    public Label[] KeyTexts;

    /// <summary>Cover the buttons during the cooldown.</summary>
    public Image[] SignalBtnForbidImgs;

    public SlideMenu OtherSigs;

    /// <summary>One label for each menu entry.</summary>
    public Label[] OtherTexts;

    private double _lastSignalTime = -SignalInterval;

    /// <summary>Returns the text for this mode, or the general one if the mode has none.</summary>
    public static string GetText(GameMode mode, int id) =>
        Texts.Get($"Signal_{(int)mode}_{id}") is { Length: > 0 } text ? text : Texts.Get($"Signal_0_{id}");

    public override void HideForGuide() => SignalBtns.SetActive(false);

    protected override void OnAwake()
    {
        OtherSigs.ChooseCallback = idx => OnClickSignalBtn(FirstOtherSignal + idx);
        for (var i = 0; i < Keys.Length; i++)
            KeyTexts[i].Text = Keyboard.LabelOf(Keys[i]);
    }

    protected override void OnInitializeContext() => SignalBtns.SetActive(false);

    protected override void OnInitializePlayer()
    {
        SignalBtns.SetActive(Player!.Team.PlayerList.Count > 1);
        for (var i = 0; i < OtherTexts.Length; i++)
        {
            OtherTexts[i].Text = GetText(Player.Context.Mode, FirstOtherSignal + i);
            OtherSigs.Entries[i].SetActive(OtherTexts[i].Text != "");
        }
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < Keys.Length; i++)
        {
            KeyNodes[i].SetActive(KeysAndMouse.IsInUse);
            if (SignalBtns.Active && KeysAndMouse.IsPressed(Keys[i]))
                OnClickSignalBtn(i + 1);
        }
    }

    protected override void OnLateUpdate()
    {
        var cooldown = (float)(_lastSignalTime + SignalInterval - Clock.RealTime);
        foreach (var image in SignalBtnForbidImgs)
        {
            image.Enabled = cooldown > 0;
            image.FillAmount = cooldown / SignalInterval;
        }
    }

    [Control]
    private void OnClickSignalBtn(int id)
    {
        if (Clock.RealTime - _lastSignalTime < SignalInterval)
            return;

        _lastSignalTime = Clock.RealTime;
        FrameCommandHelper.SendHostCommand<CommandSignal>(signal => signal.Id = id);
    }
}
