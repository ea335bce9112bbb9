namespace Skirmish.Lobby;

/// <content>Announcements from the server, which scroll across the lobby's main screen one after another.</content>
public sealed partial class ChatMgr
{
    private const uint DefaultIntervalSeconds = 5;

    // A queue: the next one to show is first.
    private readonly List<MarqueeData> _marquees = [];

    /// <summary>Set by the screen while an announcement is visible, so that no second one starts.</summary>
    public bool IsMarqueeShowing { get; set; }

    /// <summary>Adds an announcement, or updates the text and times of an existing one. Does nothing if its end has passed.</summary>
    /// <param name="endTime">In server time.</param>
    /// <param name="freq">Seconds from one start to the next; 0 for the default.</param>
    public void AddMarquee(uint id, long endTime, string content, uint freq)
    {
        var remaining = endTime - ServerClock.Instance.GetSvrTime();
        if (remaining <= 0)
            return;

        var marquee = _marquees.Find(marquee => marquee.ID == id);
        if (marquee == null)
            _marquees.Add(marquee = new(id));
        marquee.IntervalCD = freq == 0 ? DefaultIntervalSeconds : freq;
        marquee.ShowContent = content;
        marquee.ShowTimes = (int)Math.Clamp(remaining / marquee.IntervalCD, 1, int.MaxValue);
    }

    /// <summary>
    /// Returns the first announcement of the queue if it is due, otherwise null. In both cases it moves to the end of the queue, or is
    /// removed after its last run. Does nothing while another announcement is visible.
    /// </summary>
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
    private void NtfRemoveMarquee(Msg.CSNtfRemoveMarquee removed) => _marquees.RemoveAll(marquee => marquee.ID == removed.Id);
}
