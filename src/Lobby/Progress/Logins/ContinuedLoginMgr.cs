/*
 * Tracks the awards for the total number of login days and derives the week and month counts from
 * that total. The login message fills all state; later, a new-day message raises CLDays, and an
 * award response moves a day from _canGetDays to _isGotDays. Week and month days are CLDays minus
 * a base taken when the period began, so the message for a new week or month must be handled
 * before the one for its first day.
 */
namespace Skirmish.Lobby;

/// <summary>Login awards. This part is for the total number of login days; the other parts are for weeks and months.</summary>
public sealed partial class ContinuedLoginMgr : Manager<ContinuedLoginMgr>
{
    public readonly Signal DataChangeDlg = new();
    public readonly Signal DaysChangeDlg = new();

    private readonly List<uint> _canGetDays = [];

    // Days whose award was collected since the login. Those that were collected earlier are not in _rows.
    private readonly List<uint> _isGotDays = [];
    private List<Msg.LoginDaysAwardData> _rows = [];

    /// <summary>Total number of login days.</summary>
    public uint CLDays { get; private set; }

    public int CLCount => _rows.Count;
    public int CanGetAwardCnt => _canGetDays.Count;

    public Msg.LoginDaysAwardData? GetCLDataByIdx(int idx) => _rows.ElementAtOrDefault(idx);

    public Msg.LoginDaysAwardData? GetContinuedData(uint days) => _rows.Find(row => row.Days == days);

    /// <summary>
    /// A day without a row counts as collected, because the login drops rows that are reached but
    /// not collectable. With CLDays 5 and only day 3 collectable, day 2 has no row and gives IsGot.
    /// </summary>
    public eCLAwardState GetCLDataState(uint day) =>
        _canGetDays.Contains(day) ? eCLAwardState.CanGet
        : _isGotDays.Contains(day) || GetContinuedData(day) == null ? eCLAwardState.IsGot
        : eCLAwardState.NotEnough;

    public void ReqGetDaysAward(uint day, Action<Msg.CSRspGetLoginDaysAward?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqGetLoginDaysAward { Days = day }, callback);

    [AtLogin(LoginStep.LoginAwards)]
    private void InitDataByLogin(Msg.CSRspLogin login)
    {
        CLDays = login.LoginDays;
        _isGotDays.Clear();
        _canGetDays.Clear();
        _canGetDays.AddRange(login.LoginDaysAwardDayList);
        var available = Tables.LoginDayAwards.Datas.Where(row => row.Days > CLDays || _canGetDays.Contains(row.Days));
        _rows = [.. available.OrderBy(row => row.Days)];
        FillWeek(login);
        FillMonth(login);
        DataChangeDlg.Raise();
        DaysChangeDlg.Raise();
    }

    [OnMessage]
    private void NtfPassDay(Msg.CSNtfPassDayBody day)
    {
        if (day.LoginDays?.LoinDays is not { } days || days.Days == CLDays)
            return;

        CLDays = days.Days;
        // 0 means no new award. A duplicate would inflate CanGetAwardCnt and survive the single
        // Remove after collecting.
        if (days.NewLoginAwardDay != 0 && !_canGetDays.Contains(days.NewLoginAwardDay))
            _canGetDays.Add(days.NewLoginAwardDay);

        // If the week began at CLDays 10, the base is 10 and the new total 11 gives day 1.
        WLAUpdateDatas(CLDays - _daysBeforeWeek, _wlaGotDays);
        UpdateMonth(CLDays - _daysBeforeMonth, MLAGotDays);
        DataChangeDlg.Raise();
        DaysChangeDlg.Raise();
    }

    [OnMessage]
    private void RspGetDaysAward(Msg.CSRspGetLoginDaysAward rsp)
    {
        _canGetDays.Remove(rsp.Days);
        _isGotDays.Add(rsp.Days);
        DataChangeDlg.Raise();
    }
}
