namespace Skirmish.Client;

/// <summary>A day in the weekly or monthly list, with its award.</summary>
public sealed class UILoginDayItem : Component
{
    public Label TxtTitle;
    public UIAwardItem AwdItem;
    public SceneNode ObjCan;
    public SceneNode ObjGot;

    /// <summary>For days of the week, the name of the award. For days of the month, the multiplier for a VIP level.</summary>
    public Label TxtNote;

    public void Init(uint days, Msg.Award award, eCLAwardState state, Msg.MonthLoginAward? month = null)
    {
        TxtTitle.Text = Texts.Get("WLA_Days", days);
        AwdItem.InitAward(award);
        ObjCan.SetActive(state == eCLAwardState.CanGet);
        ObjGot.SetActive(state == eCLAwardState.IsGot);
        TxtNote.Text = month == null ? AwardTips.NameOf(award)
            : month.MultiplyNum > 1 ? Texts.Get("WLA_VipTimes", month.VipLevel, month.MultiplyNum)
            : "";
    }
}
