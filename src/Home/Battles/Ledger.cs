using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>
/// Saves what battles cost and bring. Clients cannot request that again, so while the disk is full it is queued, and the players are
/// notified.
/// </summary>
internal sealed class Ledger(HomeServer home)
{
    // Seconds.
    private const double Pause = 10;

    // The notices at login have lower ids.
    private const uint NoticeId = 1000;
    private const long NoticeLasts = 60 * 60;

    private readonly Queue<Action> _waiting = new();
    private double _lastAttempt;

    /// <summary>
    /// Runs a change as a transaction, or queues it if the disk is full. A change that fails for another reason is dropped.
    /// </summary>
    public void Book(Action entry)
    {
        // Changes are applied in their order.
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
        // If the transaction fails, it drops all queued notifications. Earlier ones are still valid, so they are sent first.
        home.SendPushes();
        return home.RunTransaction(entry) || home.Store.IsWritable;
    }

    private void TellEverybody(IMessage news)
    {
        home.Tell(home.Players.Select(player => player.Id), news);
        home.SendPushes();
    }
}
