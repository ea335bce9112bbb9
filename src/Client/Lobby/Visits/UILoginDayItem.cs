namespace Skirmish.Client;

/// <summary>A day of a week or a month, and its reward.</summary>
public sealed class UILoginDayItem : Component
{
    public Label TxtTitle;
    public UIAwardItem AwdItem;
    public SceneNode ObjCan;
    public SceneNode ObjGot;

    /// <summary>Some get it more than once.</summary>
    public Label TxtVip;

    public void Init(uint days, Msg.Award award, eCLAwardState state, Msg.MonthLoginAward? month = null)
    {
        TxtTitle.Text = Texts.Get("WLA_Days", days);
        AwdItem.InitAward(award);
        ObjCan.SetActive(state == eCLAwardState.CanGet);
        ObjGot.SetActive(state == eCLAwardState.IsGot);
        TxtVip.Text = month?.MultiplyNum > 1 ? $"VIP {month.VipLevel}: ×{month.MultiplyNum}" : "";
    }
}
