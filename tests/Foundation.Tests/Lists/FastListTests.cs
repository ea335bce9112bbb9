/*
 * Checks how the list grows, removes and enumerates, partly through InnerArray, whose length is
 * the capacity and not the count.
 */
namespace Skirmish.Foundation.Tests;

public class FastListTests
{
    [Fact]
    public void The_capacity_of_lists_grows_as_meshes_expect()
    {
        FastList<int> list = [1, 2, 3, 4, 5, 6, 7, 8];
        Assert.Equal(8, list.InnerArray.Length);
        list.Add(9);
        Assert.Equal(16, list.InnerArray.Length);

        var ranged = new FastList<int>();
        // Eight items added as a range give 16 slots, unlike the eight of the list above.
        ranged.AddRange(Enumerable.Range(1, 8).ToArray());
        Assert.Equal(16, ranged.InnerArray.Length);

        var grown = new FastList<int>(0) { 1 };
        Assert.Single(grown.InnerArray);
        // Replaces the 1 already in the target and enlarges its array from 1 to 16.
        list.CopyTo(grown);
        Assert.Equal(16, grown.InnerArray.Length);
        Assert.Equal(list, grown);
    }

    [Fact]
    public void Items_can_be_removed_with_or_without_keeping_the_order()
    {
        FastList<string> list = ["a", "b", "c", "d"];
        list.RemoveAt(1);
        Assert.Equal(["a", "c", "d"], list);
        Assert.False(list.Remove("b"));

        // The last item moves into the gap, so a, c, d becomes d, c, and the vacated slot is
        // cleared.
        Assert.True(list.FastRemove("a"));
        Assert.Equal(["d", "c"], list);
        Assert.Null(list.InnerArray[2]);

        list.Insert(1, "x");
        Assert.Equal(["d", "x", "c"], list.ToArray());
        Assert.Equal("c", list.PopLast());
        Assert.Equal(-1, list.IndexOf("c"));
        Assert.EndsWith(": d, x", list.ToString());
    }

    [Fact]
    public void Enumeration_includes_items_that_are_added_during_it()
    {
        FastList<int> list = [1, 2];
        // The 1 and 2 add 3 and 4, which are visited too but add nothing, so the loop ends.
        foreach (var item in list)
            if (item < 3)
                list.Add(item + 2);

        Assert.Equal([1, 2, 3, 4], list);
    }
}
