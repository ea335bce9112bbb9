using System.Globalization;

namespace Skirmish.Lobby;

/// <content>When each game mode is open, and which daily offers are left.</content>
public sealed partial class SelfPlayerInfo
{
    public readonly Signal<Msg.CSNtfPassDayBody> PassDayCallback = new();
    public readonly Signal<Msg.CSNtfPassWeekBody> PassWeekCallback = new();
    public readonly Signal<Msg.CSNtfPassMonthBody> PassMonthCallback = new();

    /// <summary>When ranked battles and the other modes open and close. Only the time of day is valid.</summary>
    public DateTime MMRStartDate { get; private set; }
    public DateTime MMREndDate { get; private set; }
    public DateTime EscapeStart { get; private set; }
    public DateTime EscapeEnd { get; private set; }
    public DateTime PveStart { get; private set; }
    public DateTime PveEnd { get; private set; }
    public DateTime MobaStart { get; private set; }
    public DateTime MobaEnd { get; private set; }

    /// <summary>The opening times of ranked battles as text, such as "18:00:00".</summary>
    public string MMRStart { get; private set; } = "";
    public string MMREnd { get; private set; } = "";

    /// <summary>True until the player's first win of the day, which gives a bonus.</summary>
    public bool FirstWin { get; private set; }

    public bool HasFreeChallengeTicket { get; set; }

    /// <summary>Seconds until midnight in the server's time zone.</summary>
    public int NextFreeTicketLeftTimeSec => (int)(ServerClock.Day - (long)ServerClock.Instance.GetSvrTimeOfDay().TotalSeconds);

    public void SetFirstWin(bool b) => FirstWin = b;

    /// <param name="lastTime">When the player last got the bonus, in server time.</param>
    public void FWUpdateTime(long lastTime) =>
        FirstWin = DayRules.IsNew(ServerClock.Instance.GetSvrDateTime(), ServerClock.Instance.GetSvrDateTime(lastTime));

    [AtLogin(LoginStep.OpeningTimes)]
    private void FillOpeningTimes(Msg.CSRspLogin login)
    {
        if (login.MMRUpdateTime is { } ranked)
        {
            (MMRStart, MMREnd) = (ranked.BegTime, ranked.EndTime);
            (MMRStartDate, MMREndDate) = Read(ranked);
        }
        if (login.EscapeOpenTime is { } escape)
            (EscapeStart, EscapeEnd) = Read(escape);
        if (login.PveOpenTime is { } pve)
            (PveStart, PveEnd) = Read(pve);
        (MobaStart, MobaEnd) = Read(login.MobaOpenTime ?? new() { BegTime = "00:00:00", EndTime = "23:59:59" });
        HasFreeChallengeTicket = login.Ticket is not { IsGetTodayTicket: true };
        FWUpdateTime(login.LastFirstWinTime);
    }

    [OnMessage]
    private void NtfPassDay(Msg.CSNtfPassDayBody day)
    {
        HasFreeChallengeTicket = true;
        FWUpdateTime(day.FirstWinTime);
        PassDayCallback.Raise(day);
        PlayerInfo.NotifyChange();
    }

    [OnMessage]
    private void NtfPassWeek(Msg.CSNtfPassWeekBody week)
    {
        PlayerInfo.ClearWeekChallenge();
        PassWeekCallback.Raise(week);
    }

    [OnMessage]
    private void NtfPassMonth(Msg.CSNtfPassMonthBody month) => PassMonthCallback.Raise(month);

    private static (DateTime From, DateTime To) Read(Msg.CSDTTime times) => (Read(times.BegTime), Read(times.EndTime));

    // Invalid times are read as midnight.
    private static DateTime Read(string time) =>
        DateTime.TryParseExact(time, "HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : DateTime.MinValue;
}
