using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>
/// Applies the prices and results of battles to the accounts. Clients cannot request them again, so while the disk is full these changes
/// are queued, and the players are notified.
/// </summary>
internal sealed class PendingResults(GameServer server)
{
    // Seconds.
    private const double RetryInterval = 10;

    // The notices at login have lower ids.
    private const uint NoticeId = 1000;
    private const long NoticeSeconds = 60 * 60;

    private readonly Queue<Action> _waiting = new();
    private double _lastAttempt;

    /// <summary>
    /// Runs a change as a transaction, or queues it if the disk is full. A change that fails for another reason is dropped.
    /// </summary>
    public void Apply(Action change)
    {
        // Changes are applied in their order.
        if (_waiting.Count == 0 && TryApply(change))
            return;
        if (_waiting.Count == 0)
            _lastAttempt = Clock.RealTime;
        _waiting.Enqueue(change);
        NotifyAll(new Msg.CSNtfMarquee
        {
            Id = NoticeId, StartTime = server.Now, EndTime = server.Now + NoticeSeconds,
            Content = "The house's disk is full. What you win is kept for you until there is room to write it down.",
        });
    }

    public void Update()
    {
        if (Clock.RealTime - _lastAttempt >= RetryInterval)
            Retry();
    }

    public void Retry()
    {
        if (_waiting.Count == 0)
            return;
        _lastAttempt = Clock.RealTime;
        while (_waiting.TryPeek(out var change) && TryApply(change))
            _waiting.Dequeue();
        if (_waiting.Count == 0)
            NotifyAll(new Msg.CSNtfRemoveMarquee { Id = NoticeId });
    }

    private bool TryApply(Action change)
    {
        // If the transaction fails, it drops all queued notifications. Earlier ones are still valid, so they are sent first.
        server.SendPushes();
        return server.RunTransaction(change) || server.Store.IsWritable;
    }

    private void NotifyAll(IMessage notification)
    {
        server.Notify(server.Players.Select(player => player.Id), notification);
        server.SendPushes();
    }
}
