namespace Skirmish.Lobby;

/// <content>Lines from the server that run across the hall, taking turns.</content>
public sealed partial class ChatMgr
{
    private const uint UsualInterval = 5;

    // The next one is the first.
    private readonly List<MarqueeData> _marquees = [];

    /// <summary>Set by the screen that shows them: no other one begins meanwhile.</summary>
    public bool IsMarqueeShowing { get; set; }

    /// <summary>Adds a line, or tells the new words and times of one that is there. One that has ended changes nothing.</summary>
    /// <param name="endTime">In server seconds.</param>
    /// <param name="freq">Seconds from one time to the next; 0 for the usual ones.</param>
    public void AddMarquee(uint id, long endTime, string content, uint freq)
    {
        var remaining = endTime - ServerClock.Instance.GetSvrTime();
        if (remaining <= 0)
            return;

        var marquee = _marquees.Find(marquee => marquee.ID == id);
        if (marquee == null)
            _marquees.Add(marquee = new(id));
        marquee.IntervalCD = freq == 0 ? UsualInterval : freq;
        marquee.ShowContent = content;
        marquee.ShowTimes = (int)Math.Clamp(remaining / marquee.IntervalCD, 1, int.MaxValue);
    }

    /// <summary>The one to show now, if it is time for one. Whoever has to wait goes to the end of the queue.</summary>
    public MarqueeData? GetOnceMarqueeData()
    {
        if (IsMarqueeShowing || _marquees.Count == 0)
            return null;

        var marquee = _marquees[0];
        var isDue = marquee.IsDue;
        if (isDue)
            (marquee.ShowTimes, marquee.PreShowTime) = (marquee.ShowTimes - 1, Clock.RealTime);
        _marquees.RemoveAt(0);
        if (marquee.ShowTimes > 0)
            _marquees.Add(marquee);
        return isDue ? marquee : null;
    }

    [AtLogin(LoginStep.Chat)]
    private void InitMarquees(Msg.CSRspLogin login)
    {
        _marquees.Clear();
        foreach (var item in login.Marquee?.Items ?? [])
            AddMarquee(item.Id, item.EndTime, item.Content, item.Frequency);
    }

    [OnMessage]
    private void NtfMarquee(Msg.CSNtfMarquee marquee) =>
        AddMarquee(marquee.Id, marquee.EndTime, marquee.Content, marquee.Frequency);

    [OnMessage]
    private void NtfRemoveMarquee(Msg.CSNtfRemoveMarquee gone) => _marquees.RemoveAll(marquee => marquee.ID == gone.Id);
}
