/*
 * Checks the containers by their contents and by details callers can rely on, such as capacities,
 * slot numbers and exception types. Most cases are small sequences worked out by hand. The sorter
 * is instead compared with a plain sorted list over many random steps.
 */
namespace Skirmish.Foundation.Tests;

public class FastContainerTests
{
    [Fact]
    public void A_queue_wraps_and_grows_in_order()
    {
        var queue = new FastQueue<char>(2);
        queue.Add('a');
        queue.Add('b');
        Assert.Equal('a', queue.Pop());
        // Takes the place freed by "a", so the capacity stays 2. The next item forces growth,
        // which must put the wrapped items back in the order b, c, d.
        queue.Add('c');
        Assert.Equal(2, queue.Capacity);
        queue.Add('d');

        Assert.Equal(4, queue.Capacity);
        Assert.Equal("bcd", new string(queue.ToArray()));
        Assert.True(queue.Peek() == 'b' && queue.PeekTail() == 'd');

        // Doubling a capacity of zero would never make room, so the first item has to raise it to
        // 1.
        var empty = new FastQueue<char>(0);
        empty.Add('x');
        Assert.True(empty.Capacity == 1 && empty.Pop() == 'x');
    }

    [Fact]
    public void A_stack_returns_the_last_item_first()
    {
        var stack = new FastStack<int>();
        for (var i = 1; i <= 9; i++)
            stack.Push(i);

        Assert.Equal(16, stack.Capacity);
        Assert.True(stack.Pop() == 9 && stack.Peek() == 8 && stack[0] == 1);
        stack.Clear();
        // Looks at the whole array, so the slot of the popped 9 must be cleared as well.
        Assert.All(stack.InnerArray, item => Assert.Equal(0, item));
    }

    [Fact]
    public void A_bucket_reuses_the_last_freed_slot()
    {
        var bucket = new FastBucket<string>();
        foreach (var item in "abc")
            bucket.Add(item.ToString());
        bucket.RemoveAt(1);
        // The second call fails because slot 0 no longer holds "a", which protects against
        // removing by an outdated index.
        Assert.True(bucket.SafeRemoveAt(0, "a") && !bucket.SafeRemoveAt(0, "a"));
        Assert.Throws<IndexOutOfRangeException>(() => bucket[0]);

        // Slot 0 was freed last and is used first, then slot 1. With no gap left, "f" goes to the
        // new slot 3.
        Assert.Equal((0, 1, 3), (bucket.Add("d"), bucket.Add("e"), bucket.Add("f")));
        Assert.True(bucket.Remove("e") && !bucket.Remove("x"));
        var items = new FastList<string> { "old" };
        // Replaces the old content of the list and follows the slots, not the order of adding.
        bucket.Enumerate(items);
        Assert.Equal(["d", "c", "f"], items);
    }

    [Fact]
    public void Items_can_be_inserted_at_a_given_slot_of_a_bucket()
    {
        var bucket = new FastBucket<int>();
        bucket.InsertAt(50, 5);
        // Overwrites slot 5, so two items remain, while the peak of 6 covers slots 0 to 5.
        bucket.InsertAt(51, 5);
        bucket.InsertAt(20, 2);
        Assert.Equal((6, 2), (bucket.PeakCount, bucket.Count));
        // The gaps are filled from the highest down, leaving out the occupied slot 2, before slots
        // 6 and 7 are opened.
        Assert.Equal([4, 3, 1, 0, 6, 7], Enumerable.Range(0, 6).Select(bucket.Add));
        Assert.Equal((51, 20, 16), (bucket[5], bucket[2], bucket.Capacity));
    }

    [Fact]
    public void A_hash_table_handles_collisions_and_keeps_the_first_value()
    {
        var table = new FastDictionary<int, string>();
        // The keys differ by 4096, so their low 12 bits are equal. Removing 5 must not cut off the
        // other two.
        int[] sameSlot = [5, 4101, -4091];
        Assert.All(sameSlot, key => Assert.True(table.Add(key, key.ToString())));
        Assert.False(table.Add(5, "again"));

        Assert.True(table.Remove(5) && !table.Remove(5) && !table.ContainsKey(5));
        Assert.Equal(("4101", "-4091"), (table[4101], table[-4091]));
        Assert.True(table.Add(5, "new") && table.TryGetValue(5, out var value) && value == "new");
        Assert.Throws<IndexOutOfRangeException>(() => table[6]);
    }

    [Fact]
    public void A_bidirectional_dictionary_finds_keys_and_values()
    {
        var map = new BiDictionary<int, string> { { 1, "x" }, { 2, "y" } };
        Assert.Equal((1, "y"), (map.GetReversed("x"), map[2]));

        map.Remove(1, "x");
        Assert.False(map.TryGetValueReversed("x", out _) || map.ContainsKey(1));
        // A value may belong to one key only, and "y" still belongs to 2.
        Assert.Throws<ArgumentException>(() => map.Add(3, "y"));
    }

    [Fact]
    public void A_sorter_returns_the_smallest_and_largest_items_in_order()
    {
        // The fixed seed repeats the same steps in each run.
        var random = new Random(3);
        var sorter = new FastSorter<int>();
        var expected = new List<int>();
        for (var step = 0; step < 2000; step++)
        {
            var action = random.Next(5);
            // Three of five actions add, so the sorter tends to grow, to about 400 items by the
            // end. An empty one always gets an item, since there is nothing to pop.
            if (action < 3 || expected.Count == 0)
            {
                var item = random.Next(100);
                sorter.Add(item);
                expected.Add(item);
                expected.Sort();
                continue;
            }

            Assert.Equal((expected[0], expected[^1]), (sorter.PeekMin(), sorter.PeekMax()));
            Assert.Equal(action == 3 ? expected[0] : expected[^1], action == 3 ? sorter.PopMin() : sorter.PopMax());
            expected.RemoveAt(action == 3 ? 0 : expected.Count - 1);
        }

        // Draining from the small end checks the full order of what is left, duplicates included.
        Assert.Equal(expected, expected.ToArray().Select(_ => sorter.PopMin()));
    }
}
