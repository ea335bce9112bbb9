using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>
/// What battles cost and bring. Nobody can ask for it again, so while the disk is full it waits, and the players are told.
/// </summary>
internal sealed class Ledger(HomeServer home)
{
    // Seconds between two attempts.
    private const double Pause = 10;

    // Those of the town begin at 1.
    private const uint NoticeId = 1000;
    private const long NoticeLasts = 60 * 60;

    private readonly Queue<Action> _waiting = new();
    private double _lastAttempt;

    /// <summary>One that goes wrong by itself is not the others' loss, and not tried again.</summary>
    public void Book(Action entry)
    {
        // In their order.
        if (_waiting.Count == 0 && TryBook(entry))
            return;
        if (_waiting.Count == 0)
            _lastAttempt = Clock.RealTime;
        _waiting.Enqueue(entry);
        TellEverybody(new Msg.CSNtfMarquee
        {
            Id = NoticeId, StartTime = home.Now, EndTime = home.Now + NoticeLasts,
            Content = "The house's disk is full. What you win is kept for you until there is room to write it down.",
        });
    }

    public void Update()
    {
        if (Clock.RealTime - _lastAttempt >= Pause)
            BookWaiting();
    }

    public void BookWaiting()
    {
        if (_waiting.Count == 0)
            return;
        _lastAttempt = Clock.RealTime;
        while (_waiting.TryPeek(out var entry) && TryBook(entry))
            _waiting.Dequeue();
        if (_waiting.Count == 0)
            TellEverybody(new Msg.CSNtfRemoveMarquee { Id = NoticeId });
    }

    private bool TryBook(Action entry)
    {
        // Whatever waits to be told is true even if this fails.
        home.SendPushes();
        return home.RunTransaction(entry) || home.Store.IsWritable;
    }

    private void TellEverybody(IMessage news)
    {
        home.Tell(home.Players.Select(player => player.Id), news);
        home.SendPushes();
    }
}
