/*
 * Checks the ring buffer, the byte queue and the pool of byte arrays. The ring buffer is compared
 * with a List after each of many random operations, while the other two go through short fixed
 * sequences in which every step depends on the state left by the one before.
 */
namespace Skirmish.Foundation.Tests;

public class BufferTests
{
    [Fact]
    public void A_ring_buffer_behaves_like_a_list()
    {
        // The fixed seed repeats the same sequence in each run, so a failure can be reproduced.
        var random = new Random(5);
        var ring = new RingBuffer<int>();
        var expected = new List<int>();
        for (var step = 0; step < 5000; step++)
        {
            // The index may equal the count. Insert then appends, and RemoveAt must do nothing,
            // which the Math.Min below mirrors for the list.
            var index = random.Next(expected.Count + 1);
            // Four of seven cases add and three remove, so the buffer tends to grow but also gets
            // empty at times early on.
            switch (random.Next(7))
            {
                case < 2:
                    ring.Push(step);
                    expected.Add(step);
                    break;
                case < 4:
                    ring.Insert(index, step);
                    expected.Insert(index, step);
                    break;
                case 4:
                    // On an empty buffer Peek returns 0 and Pop returns false.
                    Assert.Equal(expected.FirstOrDefault(), ring.Peek());
                    Assert.Equal(expected.Count > 0, ring.Pop());
                    expected.RemoveRange(0, Math.Min(1, expected.Count));
                    break;
                default:
                    ring.RemoveAt(index);
                    expected.RemoveRange(index, Math.Min(1, expected.Count - index));
                    break;
            }

            Assert.Equal(expected, Enumerable.Range(0, ring.Count).Select(i => ring[i]));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Queued_bytes_are_moved_to_make_room_unless_they_are_locked(bool lockRead)
    {
        var queue = new QueueBuffer(8);
        // This leaves the bytes 5 and 6 at offset 4, with only two free places behind them.
        Assert.True(queue.Enqueue([1, 2, 3, 4, 5, 6]) && queue.Dequeue(4));
        queue.LockRead = lockRead;

        // Five more bytes make seven, which fit into eight only if the two old ones move to the
        // front. A locked queue must refuse them instead.
        Assert.Equal(!lockRead, queue.Enqueue([7, 8, 9, 10, 11]));
        Assert.Equal(lockRead ? 4 : 0, queue.StartOffset);
        Assert.Equal(!lockRead, queue.Dequeue(1));

        var bytes = new byte[queue.Length];
        // Starting at 1, the target array is one byte too short. The call must fail without taking
        // anything out, as the next one still gets all bytes.
        Assert.False(queue.Dequeue(bytes, 1, bytes.Length));
        Assert.True(queue.Dequeue(bytes, 0, bytes.Length) && queue.Empty);
        Assert.Equal(lockRead ? [5, 6] : [6, 7, 8, 9, 10, 11], bytes);
    }

    [Fact]
    public void Arrays_are_pooled_by_length_in_the_order_of_their_return()
    {
        // The pool is shared by all tests, so arrays left by others must go first.
        BufferAllocator.ClearAll();
        var eight = BufferAllocator.Alloc(5);
        byte[] early = new byte[16], late = new byte[16];
        // An empty array and null may be returned too, but they are never handed out for the
        // requests below.
        foreach (var bytes in new[] { early, late, eight, BufferAllocator.Alloc(0), null })
            BufferAllocator.Free(bytes);

        Assert.Same(eight, BufferAllocator.Alloc(3));
        // The only array of 8 is taken, so the next longer ones serve the request, and the one
        // returned first comes first.
        Assert.Same(early, BufferAllocator.Alloc(3));
        using (var buffer = new ByteBuffer(9))
            Assert.Same(late, buffer.Buffer);
        // Disposing the ByteBuffer has put its array back.
        Assert.Same(late, BufferAllocator.Alloc(16));
        // New arrays are rounded up to a power of two: 5 becomes 8 and 17 becomes 32.
        Assert.Equal((8, 32), (eight.Length, BufferAllocator.Alloc(17).Length));
    }
}
