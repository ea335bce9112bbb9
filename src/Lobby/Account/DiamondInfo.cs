namespace Skirmish.Lobby;

/// <summary>The player's diamonds, free and paid ones.</summary>
public sealed class DiamondInfo
{
    // Seconds to wait after the announced time, so that the server has already updated the count.
    private const int RefreshDelaySeconds = 3;

    private long _nextRefreshTime;

    /// <summary>Raised with the total count.</summary>
    public readonly Signal<int> ChangeCallback = new();

    public int FreeCount { get; private set; }

    /// <summary>Diamonds that were paid for.</summary>
    public int LimitCount { get; private set; }

    public int TotalCount => FreeCount + LimitCount;

    /// <param name="refreshTime">When to request the count again, in server time; 0 for never.</param>
    public void Init(int freeCnt, int limitCnt, long refreshTime)
    {
        _nextRefreshTime = refreshTime;
        if ((freeCnt, limitCnt) == (FreeCount, LimitCount))
            return;
        (FreeCount, LimitCount) = (freeCnt, limitCnt);
        NotifyChange();
    }

    public void Add(int deltaFree, int deltaLimit)
    {
        FreeCount += deltaFree;
        LimitCount += deltaLimit;
        NotifyChange();
    }

    /// <summary>Takes free diamonds first.</summary>
    public void Consume(int cnt)
    {
        var free = Math.Min(cnt, FreeCount);
        Add(-free, free - cnt);
    }

    public void StopRefresh() => _nextRefreshTime = 0;

    public bool CheckNeedRefresh(long serverTime) => _nextRefreshTime != 0 && serverTime >= _nextRefreshTime + RefreshDelaySeconds;

    public void NotifyChange() => ChangeCallback.Raise(TotalCount);

    internal void Change(int count)
    {
        if (count > 0)
            Add(count, 0);
        else
            Consume(-count);
    }
}
