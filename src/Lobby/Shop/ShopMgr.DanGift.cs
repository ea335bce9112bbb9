namespace Skirmish.Lobby;

/// <content>An offer for real money that the player gets with a new dan, for a limited time.</content>
public sealed partial class ShopMgr
{
    /// <summary>The dan to which the offer belongs; 0 if there is none.</summary>
    public uint DanGiftDanLv { get; private set; }

    /// <summary>In server time.</summary>
    public long DanGiftEndTime { get; private set; }

    public bool HasDanGiftCanBuy => DanGiftData != null;

    public Msg.ChargeData? DanGiftData => PayManager.PayOpened && DanGiftDanLv != 0 && GetDanGiftRemainTime() > 0
        ? Charges.FirstOrDefault(charge => charge.Type == Msg.CHARGE_TYPE.CupPackage && charge.Cup == DanGiftDanLv)
        : null;

    /// <summary>Seconds.</summary>
    public int GetDanGiftRemainTime() =>
        (int)Math.Min(int.MaxValue, ServerClock.Instance.GetSvrLeftTime(DanGiftEndTime));

    // Hides the offer when its time is over.
    private void EndDanGift()
    {
        if (DanGiftDanLv != 0 && GetDanGiftRemainTime() == 0)
            SetDanGift(0, 0);
    }

    private void SetDanGift(uint id, long endTime)
    {
        if ((DanGiftDanLv, DanGiftEndTime) == (id, endTime))
            return;
        (DanGiftDanLv, DanGiftEndTime) = (id, endTime);
        DanGiftDataChgDlg.Raise();
    }
}
