/*
 * Checks that pools, lists, sorting and scheduling settle into a state where a frame allocates no
 * memory. RunFrame takes ten units from the pool through the containers, returns them and runs one
 * task. Three frames let pools and arrays reach their size before the measurement starts.
 */
namespace Skirmish.Foundation.Tests;

public class AllocationTests
{
    private sealed class Unit : LinkNode<Unit>, IPoolObject, IIndexable
    {
        public uint PoolVersion { get; set; }
        public int Index { get; set; }
        public void OnAlloc() { }
        public void OnRecycle() { }
    }

    private readonly FastList<Unit> _fast = [];
    private readonly LinkList<Unit> _linked = [];
    private readonly SafeLinkList<Unit> _safe = new();
    private readonly IndexableLinkList<Unit> _indexed = [];
    private readonly PoolObjectHandleList<Unit> _handles = [];
    private readonly Scheduler _scheduler = new();
    private readonly long[] _keys = [5, 4, 3, 2, 1, 0, 9, 8, 7, 6];
    private int _count;

    [Fact]
    public void Pools_lists_and_tasks_do_not_allocate_after_warm_up()
    {
        // Created once, because a lambda that captures the instance allocates a delegate each time
        // it is evaluated.
        Action task = () => _count++;
        for (var i = 0; i < 3; i++)
            RunFrame(task);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            RunFrame(task);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Six loops count ten units each and the task adds one, which makes 61 per frame over 3 +
        // 100 frames. This shows that no loop was skipped.
        Assert.Equal(103 * 61, _count);
    }

    private void RunFrame(Action task)
    {
        Unit? head = null;
        for (var i = 0; i < 10; i++)
        {
            var unit = ObjectPool<Unit>.DefaultAlloc();
            _fast.Add(unit);
            _indexed.Add(unit);
            _handles.Add(unit);
            _safe.Add(unit);
            unit.AddToList(ref head);
        }

        foreach (var unit in head)
            _count += unit.Index >= 0 ? 1 : 0;
        foreach (var unit in _indexed)
            _count += unit.Index >= 0 ? 1 : 0;
        foreach (var unit in _handles)
            _count += unit != null ? 1 : 0;
        foreach (var unit in _fast)
        {
            _count++;
            _safe.Remove(unit);
            _indexed.Remove(unit);
            unit.RemoveFromList(ref head);
            _linked.Add(unit);
        }

        foreach (var unit in _linked)
            _count++;
        foreach (var unit in _fast)
        {
            _linked.Remove(unit);
            unit.RecycleToObjectPool();
        }

        // The handles still exist but yield null once their units are back in the pool.
        foreach (var unit in _handles)
            _count += unit == null ? 1 : 0;
        // Completes the removals that the list has put off since Remove.
        _safe.ProcessDelayRemove();
        _handles.Clear();
        // The sort needs the units in the array, so it comes before Clear. After the first frame
        // the keys are already in order.
        InsertionSorter.InsertionSort(_keys, _fast.InnerArray, 0, _fast.Count);
        _fast.Clear();

        _scheduler.AddSingleTask(task, 0);
        _scheduler.UpdateFrame();
    }
}
