namespace Skirmish.Lobby;

/// <content>Week login awards (WLA): one for each login day of a week.</content>
public sealed partial class ContinuedLoginMgr
{
    public readonly Signal WLADataChg = new();

    private long _wlaStartTime;
    private long _wlaEndTime;
    private uint _wlaGotDays;

    // Total number of login days when the week began.
    private uint _daysBeforeWeek;

    public uint WLAIdx { get; private set; }

    /// <summary>Starts with the first day of the week.</summary>
    public List<WeekLoginAwardDataCell> WLAAwards { get; private set; } = [];

    public DateTime WLAStartDate => ServerClock.Instance.GetSvrDateTime(_wlaStartTime);
    public DateTime WLAEndDate => ServerClock.Instance.GetSvrDateTime(_wlaEndTime);
    public bool HasWeekLoginAwardCanGet => WLACanGetCnt > 0;
    public int WLACanGetCnt => WLAAwards.Count(cell => cell.State == eCLAwardState.CanGet);

    public static Msg.WeekLoginAwardData? GetWLAData(uint week) => Tables.GetWeekLoginAward(week);

    /// <summary>Collects the awards of all days that are available.</summary>
    public void ReqGetWLAAward(Action<Msg.CSRspWeekLoginAward?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqWeekLoginAward(), callback);

    /// <param name="days">Number of login days in this week.</param>
    /// <param name="gotDays">Number of days whose award has been collected.</param>
    public void WLAUpdateDatas(uint days, uint gotDays)
    {
        _wlaGotDays = gotDays;
        foreach (var cell in WLAAwards)
            cell.State = StateOf(cell.Days, days, gotDays);
        WLADataChg.Raise();
    }

    private static eCLAwardState StateOf(uint day, uint days, uint gotDays) =>
        day <= gotDays ? eCLAwardState.IsGot : day <= days ? eCLAwardState.CanGet : eCLAwardState.NotEnough;

    private void FillWeek(Msg.CSRspLogin login)
    {
        (_wlaStartTime, _wlaEndTime) = (login.WeekBeginTime, login.WeekEndTime);
        _daysBeforeWeek = login.LoginDays - login.WeekLoginDays;
        BeginWeek(login.WeekIndex, login.WeekLoginDays, login.WeekAwardLoginDays);
    }

    private void BeginWeek(uint index, uint days, uint gotDays)
    {
        WLAIdx = index;
        WLAAwards = [.. (GetWLAData(index)?.DayAward ?? []).Select((award, i) => new WeekLoginAwardDataCell((uint)i + 1, award))];
        WLAUpdateDatas(days, gotDays);
    }

    [OnMessage]
    private void NtfPassWeek(Msg.CSNtfPassWeekBody week)
    {
        if (week.WeekIndex == WLAIdx)
            return;
        (_wlaStartTime, _wlaEndTime) = (_wlaEndTime, _wlaEndTime + 7 * 86400);

        // CLDays does not include the new day yet. The message about it arrives next.
        _daysBeforeWeek = CLDays;
        BeginWeek(week.WeekIndex, days: 1, gotDays: 0);
    }

    [OnMessage]
    private void RspGetWLAAward(Msg.CSRspWeekLoginAward rsp) => WLAUpdateDatas(CLDays - _daysBeforeWeek, rsp.Day);
}
