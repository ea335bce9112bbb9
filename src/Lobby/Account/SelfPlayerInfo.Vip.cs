namespace Skirmish.Lobby;

/// <content>What the player has for a while only: his VIP level, his month card, a portrait.</content>
public sealed partial class SelfPlayerInfo
{
    /// <summary>Told the level before, and the new one.</summary>
    public readonly Signal<(uint Old, uint New)> VipLvChangeCallback = new();

    /// <summary>He has a month card until then, in server seconds, for the first time or once more.</summary>
    public readonly Signal<(bool Renewal, long EndTime)> MonthCardCallback = new();

    private bool _hadMonthCard;

    public void ReqBuyVipMember(uint days, Msg.ITEMTYPE tp, Action<Msg.CSRspBuyVip?>? callback = null) =>
        Server.AskAndWait(new Msg.CSReqBuyVip { Days = days, Type = tp }, callback);

    [OnMessage]
    private void NtfDeliver(Msg.CSNtfPay pay)
    {
        // They have been booked like a present.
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

    private void CheckWhatRunsOut()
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
