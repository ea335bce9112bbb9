namespace Skirmish.Lobby;

/// <content>Month login awards (MLA): one for each login day of a month, collected one after the other.</content>
public sealed partial class ContinuedLoginMgr
{
    public readonly Signal MLADataChg = new();

    // Total number of login days when the month began.
    private uint _daysBeforeMonth;

    public uint MLAIdx { get; private set; }

    /// <summary>Number of login days in this month.</summary>
    public uint MLADays { get; private set; }
    public uint MLAGotDays { get; private set; }

    /// <summary>Starts with the first day of the month.</summary>
    public List<MonthLoginAwardDataCell> MLAAwards { get; private set; } = [];

    public bool HasMonthLoginAwardCanGet => MLACanGetCnt > 0;
    public int MLACanGetCnt => MLAAwards.Count(cell => cell.State == eCLAwardState.CanGet);

    public static Msg.MonthLoginAwardData? GetMLAData(uint month) => Tables.GetMonthLoginAward(month);

    public MonthLoginAwardDataCell? GetMLACellData(uint day) => MLAAwards.Find(cell => cell.Days == day);

    /// <summary>The day that the page shows first.</summary>
    public uint GetMLAShowDay() =>
        MLAAwards.Find(cell => cell.State == eCLAwardState.CanGet) is { Days: > 1 } cell ? cell.Days : MLADays;

    public void ReqGetMLAAward(Action<Msg.CSRspGetMonthLoginAward?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqGetMonthLoginAward(), callback);

    private void FillMonth(Msg.CSRspLogin login)
    {
        var month = login.MonthLogin ?? new();
        _daysBeforeMonth = login.LoginDays - month.LoginDays;
        BeginMonth(login.MonthIndex, month.LoginDays, month.MonthAwardLoginDays);
    }

    private void BeginMonth(uint index, uint days, uint gotDays)
    {
        MLAIdx = index;
        MLAAwards = [.. (GetMLAData(index)?.Awards ?? []).Select((row, i) => new MonthLoginAwardDataCell((uint)i + 1, row))];
        UpdateMonth(days, gotDays);
    }

    private void UpdateMonth(uint days, uint gotDays)
    {
        (MLADays, MLAGotDays) = (days, gotDays);
        foreach (var cell in MLAAwards)
            cell.State = StateOf(cell.Days, days, gotDays);
        MLADataChg.Raise();
    }

    [OnMessage]
    private void NtfPassMonth(Msg.CSNtfPassMonthBody month)
    {
        // The message about the new day arrives later, so CLDays does not include that day yet.
        _daysBeforeMonth = CLDays;
        BeginMonth(month.MonthIndex, days: 1, gotDays: 0);
    }

    [OnMessage]
    private void RspGetMLAAward(Msg.CSRspGetMonthLoginAward rsp) => UpdateMonth(MLADays, MLAGotDays + 1);
}
