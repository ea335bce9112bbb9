namespace Skirmish.Client;

/// <summary>Calls to the own side: a few at a press, others in a panel.</summary>
public sealed class UISignalCtrlItem : UIPlayerCtrlItem
{
    // In real time.
    private const float SecondsBetween = 1;
    private const int FirstOtherSignal = 101;

    // For the first calls.
    private static readonly Key[] Keys = [Key.Z, Key.X, Key.C];

    public SceneNode SignalBtns;

    /// <summary>Name the keys to those who play with them.</summary>
    public SceneNode[] KeyNodes;
    public Label[] KeyTexts;

    /// <summary>Cover the buttons until the next call may follow.</summary>
    public Image[] SignalBtnForbidImgs;

    public SlideMenu OtherSigs;

    /// <summary>One for each entry of the panel.</summary>
    public Label[] OtherTexts;

    private double _lastSignalTime = -SecondsBetween;

    /// <summary>What the call says in this mode, or else in all.</summary>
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
            KeyNodes[i].SetActive(KeysAndMouse.Steering);
            if (SignalBtns.Active && KeysAndMouse.Presses(Keys[i]))
                OnClickSignalBtn(i + 1);
        }
    }

    protected override void OnLateUpdate()
    {
        var rest = (float)(_lastSignalTime + SecondsBetween - Clock.RealTime);
        foreach (var image in SignalBtnForbidImgs)
        {
            image.Enabled = rest > 0;
            image.FillAmount = rest / SecondsBetween;
        }
    }

    [Control]
    private void OnClickSignalBtn(int id)
    {
        if (Clock.RealTime - _lastSignalTime < SecondsBetween)
            return;

        _lastSignalTime = Clock.RealTime;
        FrameCommandHelper.SendHostCommand<CommandSignal>(signal => signal.Id = id);
    }
}
