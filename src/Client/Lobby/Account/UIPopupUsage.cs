namespace Skirmish.Client;

/// <summary>Shows the terms of use and the privacy policy. The text scrolls automatically until the player scrolls it.</summary>
[ResourceConfig("UI/Popup/UIPopupUsage")]
public sealed class UIPopupUsage : UIMenu<UIPopupUsage>
{
    private const float ScrollDelay = 5;

    // Units per second.
    private const float ScrollSpeed = 15;

    public Label TxtContent;
    public ScrollView SR;
    public Toggle Tog;
    public Button BtnAgree;

    private bool _bAutoMove = true;

    protected override void Initialize()
    {
        TxtContent.Text = ResUtility.ReadAssetText("txtres/usage.bin");
        Tog.Value = BtnAgree.Interactable = UILogin.AgreeTermsOfUse;
        Tog.Change.Add(OnTogVChg);
        Delay(StartMoving, ScrollDelay);
    }

    protected override void OnLateUpdate() => _bAutoMove &= SR.Velocity == Vector2.Zero;

    private void StartMoving() => Delay(Move, after: 0, every: 1 / 30f);

    private void Move()
    {
        var last = SR.Offset;
        if (_bAutoMove)
            SR.Offset += new Vector2(0, ScrollSpeed / 30);
        if (SR.Offset == last)
            CancelDelays();
    }

    private void OnTogVChg() => BtnAgree.Interactable = UILogin.AgreeTermsOfUse = Tog.Value;
}
