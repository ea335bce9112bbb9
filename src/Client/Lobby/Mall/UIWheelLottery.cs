using System.Collections;

namespace Skirmish.Client;

/// <summary>The wheel of fortune. Each player has a few spins per week.</summary>
[ResourceConfig("UI/Popup/UIWheelLottery")]
public sealed class UIWheelLottery : UIMenu<UIWheelLottery>, IGainsPresenter
{
    // The time until the lottery ends is only shown if it is at most this long.
    private const double MaxShownDays = 1000;

    public WheelPanel Wheel;
    public Label RemainText;

    private Gains? _gains;
    private IDisposable? _delayedCounters;

    private static WheelLotteryMgr Lottery => WheelLotteryMgr.Instance;

    /// <summary>Delays the award popup until the wheel has stopped.</summary>
    public bool Present(Gains gains)
    {
        if (gains.Message is not Msg.CSRspWheelLottery || !Wheel.IsSpinning)
            return false;
        (_gains, _delayedCounters) = (gains, this.Hold(gains.DelayCounters()));
        return true;
    }

    protected override void Initialize()
    {
        Wheel.Init(Lottery.WheelLotteryId, Lottery.GetAwards(), StartLotery);
        this.Watch(RefershRemainTime, Lottery.DataChangeDlg);
    }

    protected override void Uninitialize()
    {
        if (_gains != null)
            LobbyUi.ShowAfterwards(_gains);
    }

    private void RefershRemainTime()
    {
        var remain = Lottery.RemainTime;
        var time = remain <= TimeSpan.Zero ? Texts.Get("WheelLottery_Failure") + "   "
            : remain.TotalDays > MaxShownDays ? ""
            : Texts.Get("WheelLottery_FailureTime") + Util.TimeToString(remain, maxPart: 1, bSimple: false) + "   ";
        RemainText.Text = time + Texts.Get("WheelLottery_LotteryNum", Lottery.LotteryCount);
    }

    private bool StartLotery()
    {
        if (!Lottery.IsShowWheelLotery())
        {
            UIPopupTips.ShowLocalized($"WheelLottery_NotUsed_{(int)Lottery.GetError()}");
            return false;
        }
        Lottery.ReqStartLottery(rsp => Wheel.StopSpin(rsp == null ? null : (int)rsp.Index - 1, ShowAward));
        return true;
    }

    private void ShowAward()
    {
        if (_gains is not { } gains)
            return;
        _gains = null;
        _delayedCounters!.Dispose();
        LobbyHost.Ui.Show(gains);
        if (gains.Awards is [{ Award: { Type: Msg.ITEMTYPE.DiscountTicket } ticket }, ..]
            && Tables.GetCoupon((uint)ticket.Para[0]) is { } coupon)
            StartRoutine(ExplainCoupon(coupon));
    }

    private static IEnumerator ExplainCoupon(Msg.CouponData coupon)
    {
        while (UIShowAwards.HasInstance)
            yield return null;
        UIPopupDialog.Confirm(
            $"{coupon.Name} {Localization.GetDiscountText((float)coupon.Discount, br: false, 0)}",
            Texts.Get($"WheelLottery_Buy_{(int)coupon.Type}"), () => UIHallMall.Go(coupon.Type),
            Texts.Get("Token_D_btn"), Texts.Get("Cancel"));
    }
}
