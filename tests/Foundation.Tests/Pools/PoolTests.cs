/*
 * Checks object pools, the handles that notice when their object was recycled, lists of such
 * handles and the generator of reusable ids. Most tests take objects from _pool, return them and
 * compare references, since a pool hands out the same instances again. Every test case has its own
 * _pool.
 */
namespace Skirmish.Foundation.Tests;

public class PoolTests
{
    /// <summary>
    /// Events logs the calls in order: a plus for OnAlloc and the current PoolVersion for
    /// OnRecycle.
    /// </summary>
    private sealed class Bullet : PoolObject
    {
        public string Events = "";
        public override void OnAlloc() => Events += "+";
        public override void OnRecycle() => Events += PoolVersion;
    }

    private readonly ObjectPool<Bullet> _pool = new();

    [Fact]
    public void Handles_are_empty_after_their_object_was_recycled()
    {
        var bullet = _pool.Alloc();
        PoolObjectHandle<Bullet> handle = bullet;
        Assert.Same(bullet, handle.Value);

        _pool.Recycle(bullet);
        Assert.False(handle.HasValue);

        // The same instance is in use again, yet the old handle stays empty, so a matching
        // reference is not enough. A handle created now does find the object.
        Assert.Same(bullet, _pool.Alloc());
        Assert.Null(handle.Value);
        Assert.Same(bullet, new PoolObjectHandle<Bullet>(bullet).Value);
        Assert.Equal("+0+", bullet.Events);
        Assert.Null(default(PoolObjectHandle<Bullet>).Value);
    }

    [Fact]
    public void The_object_that_was_returned_last_is_reused_first()
    {
        var bullets = Enumerable.Range(0, 100).Select(_ => _pool.Alloc()).ToArray();
        foreach (var bullet in bullets)
            bullet.RecycleToObjectPool(_pool);
        // Objects of a wrong type and null are ignored, otherwise they would turn up in the order
        // checked below.
        _pool.RecycleObject("not a bullet");
        _pool.Recycle(null);

        Assert.Equal(bullets.Reverse(), bullets.Select(_ => _pool.Alloc()));
    }

    [Fact]
    public void All_pools_can_be_cleared_at_once()
    {
        var bullet = _pool.Alloc();
        _pool.Recycle(bullet);
        // The call is static and gets no pool, so it has to reach _pool by itself.
        ObjectPoolManager.Clear();

        Assert.NotSame(bullet, _pool.Alloc());
    }

    [Fact]
    public void A_handle_list_counts_recycled_objects_until_it_is_trimmed()
    {
        Bullet[] bullets = [_pool.Alloc(), _pool.Alloc(), _pool.Alloc()];
        PoolObjectHandleList<Bullet> list = [.. bullets];
        _pool.Recycle(bullets[1]);

        // The recycled entry keeps its place as null, so indices do not shift before Trim.
        Assert.Equal([bullets[0], null, bullets[2]], list);
        Assert.True(list.Contains(null) && !list.Contains(bullets[1]));

        list.Trim();
        Assert.Equal([bullets[0], bullets[2]], list);

        // The pool hands out bullets[1] again, which is why it is expected in the list below.
        list.Insert(1, _pool.Alloc());
        Assert.True(list.Remove(bullets[0]) && !list.Remove(bullets[0]));
        Assert.Equal([bullets[1], bullets[2]], list);
    }

    [Fact]
    public void Returned_ids_are_reused_first_starting_with_the_last_one()
    {
        var ids = new IdGenerator();
        Assert.Equal((1u, 2u, 3u), (ids.Get(), ids.Get(), ids.Get()));
        ids.Return(2);
        ids.Return(1);
        // The ids 1 and 2 come from the returned ones, last in first out. After that, counting
        // goes on with 4.
        Assert.Equal((1u, 2u, 4u), (ids.Get(), ids.Get(), ids.Get()));

        ids.Reset();
        Assert.Equal(1u, ids.Get());
    }
}
