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

    /// <summary>Links to the operator's own terms and policy. Hidden if there are none.</summary>
    public Button BtnUsage;
    public Button BtnPolicy;

    private bool _bAutoMove = true;

    protected override void Initialize()
    {
        TxtContent.Text = ResUtility.ReadAssetText("txtres/usage.bin");
        Tog.Value = BtnAgree.Interactable = UILogin.AgreeTermsOfUse;
        Tog.Change.Add(OnTogVChg);
        BtnUsage.SceneNode.SetActive(!string.IsNullOrEmpty(GlobalConfig.Instance.GetUsageStr));
        BtnPolicy.SceneNode.SetActive(!string.IsNullOrEmpty(GlobalConfig.Instance.GetPolicyStr));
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

    [Control]
    private void OnClickURL_Usage() => Browser.Open(GlobalConfig.Instance.GetUsageStr ?? "");

    [Control]
    private void OnClickURL_Policy() => Browser.Open(GlobalConfig.Instance.GetPolicyStr ?? "");

    private void OnTogVChg() => BtnAgree.Interactable = UILogin.AgreeTermsOfUse = Tog.Value;
}
