namespace Skirmish.Engine;

/// <summary>Gives nodes back to their pools, or destroys them, after a time.</summary>
[AutoCreateSingleton, LateUpdate(LateGroup.Recycling)]
public sealed class AutoDestroyManager : MonoSingleton<AutoDestroyManager>
{
    // In order of their time.
    private readonly RingBuffer<GoDestroyInfo> _destroyRingBuffer = new();

    public void Add(SceneNode? go, float delay)
    {
        if (!go)
            return;

        var info = new GoDestroyInfo(go, Clock.Time + delay, GameObjectPool.HandOutOf(go));
        _destroyRingBuffer.Insert(PlaceFor(info.Time), info);
    }

    protected override void OnLateUpdate()
    {
        while (_destroyRingBuffer.Count > 0 && _destroyRingBuffer[0].Time <= Clock.Time)
        {
            var (go, _, handOut) = _destroyRingBuffer[0];
            _destroyRingBuffer.Pop();

            // Whoever gave it back early may have seen it handed out again: it is somebody else's by now.
            if (go && GameObjectPool.HandOutOf(go) == handOut)
                GameObjectPoolMgr.Recycle(go);
        }
    }

    /// <summary>Behind all entries that are not due later.</summary>
    private int PlaceFor(double time)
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

    /// <param name="HandOut">Which use of the node is meant.</param>
    private readonly record struct GoDestroyInfo(SceneNode Go, double Time, int HandOut);
}
