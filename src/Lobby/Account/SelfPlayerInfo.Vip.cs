namespace Skirmish.Lobby;

/// <content>What the player has for a limited time: VIP level, month card and temporary portraits.</content>
public sealed partial class SelfPlayerInfo
{
    /// <summary>Raised with the old and the new level.</summary>
    public readonly Signal<(uint Old, uint New)> VipLvChangeCallback = new();

    /// <summary>Raised when the player gets or renews a month card. The end is in server time.</summary>
    public readonly Signal<(bool Renewal, long EndTime)> MonthCardCallback = new();

    private bool _hadMonthCard;

    public void ReqBuyVipMember(uint days, Msg.ITEMTYPE tp, Action<Msg.CSRspBuyVip?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqBuyVip { Days = days, Type = tp }, callback);

    [OnMessage]
    private void NtfDeliver(Msg.CSNtfPay pay)
    {
        // The diamonds have already been added as free ones, but are paid ones.
        Diamond.Add(-(int)pay.Diamond, (int)pay.Diamond);
        if (pay.MonthCardEndTime != 0)
            UpdateMonthCardEndTime(pay.MonthCardEndTime);
    }

    private void UpdateMonthCardEndTime(long endTime)
    {
        var before = PlayerInfo.MonthEndTime;
        PlayerInfo.MonthEndTime = endTime;
        PlayerInfo.NotifyChange();
        if (endTime != before)
            MonthCardCallback.Raise((before != 0, endTime));
    }

    private void CheckExpirations()
    {
        if (!Logined)
            return;
        UpdatePortrait();
        if (PlayerInfo.IsMonthCardUser == _hadMonthCard)
            return;
        _hadMonthCard = !_hadMonthCard;
        PlayerInfo.NotifyChange();
    }

    [OnMessage]
    private void NtfVipLv(Msg.CSNtfVipLevel vip)
    {
        var before = PlayerInfo.VipLvl;
        PlayerInfo.VipMemberInfo.Lv = vip.Level;
        if (vip.HeadPicFrame != 0)
            AddPictureFrame(vip.HeadPicFrame, endTime: 0);
        PlayerInfo.NotifyChange();
        VipLvChangeCallback.Raise((before, vip.Level));
    }
}
