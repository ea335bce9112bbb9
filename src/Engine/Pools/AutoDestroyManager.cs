namespace Skirmish.Engine;

/// <summary>Returns nodes to their pools after a delay, or destroys them.</summary>
[AutoCreateSingleton, LateUpdate(LateGroup.Recycling)]
public sealed class AutoDestroyManager : MonoSingleton<AutoDestroyManager>
{
    // Sorted by time.
    private readonly RingBuffer<GoDestroyInfo> _destroyRingBuffer = new();

    public void Add(SceneNode? go, float delay)
    {
        if (!go)
            return;

        var info = new GoDestroyInfo(go, Clock.Time + delay, GameObjectPool.UseIdOf(go));
        _destroyRingBuffer.Insert(IndexFor(info.Time), info);
    }

    protected override void OnLateUpdate()
    {
        while (_destroyRingBuffer.Count > 0 && _destroyRingBuffer[0].Time <= Clock.Time)
        {
            var (go, _, useId) = _destroyRingBuffer[0];
            _destroyRingBuffer.Pop();

            // The node may have been recycled earlier and be in use again. It must not be recycled then.
            if (go && GameObjectPool.UseIdOf(go) == useId)
                GameObjectPoolMgr.Recycle(go);
        }
    }

    /// <summary>The index after all entries with the same or an earlier time.</summary>
    private int IndexFor(double time)
    {
        var (low, high) = (0, _destroyRingBuffer.Count);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (_destroyRingBuffer[middle].Time > time)
                high = middle;
            else
                low = middle + 1;
        }
        return low;
    }

    /// <param name="UseId">Identifies the use of the pooled node.</param>
    private readonly record struct GoDestroyInfo(SceneNode Go, double Time, int UseId);
}
