/*
 * Checks the operations that nodes offer without a list object: the caller holds just a head
 * reference, which adding and removing update through ref. Fill builds a list in _head, a test
 * changes it, and Names and NamesFromTheEnd then read it in both directions, so a wrong Prev link
 * is noticed as well as a wrong Next link. Singly linked nodes have their own methods, whose names
 * end in S.
 */
namespace Skirmish.Foundation.Tests;

public class LinkNodeTests
{
    private sealed class Node : LinkNode<Node>
    {
        public char Name;
    }

    private sealed class Single : SingleLinkNode<Single>;

    /// <summary>
    /// xUnit creates a new instance for each test case, so the list starts out empty.
    /// </summary>
    private Node? _head;

    [Fact]
    public void New_nodes_are_added_at_the_front_and_linked_in_both_directions()
    {
        Fill("cba");

        Assert.Equal("abc", Names());
        Assert.Equal("cba", NamesFromTheEnd());
    }

    [Theory]
    [InlineData('a', "bcd", 'b')]
    [InlineData('c', "abd", 'd')]
    [InlineData('d', "abc", null)]
    public void Removing_a_node_returns_the_next_one(char name, string remaining, char? next)
    {
        Fill("dcba");
        var node = _head.FindFirst(n => n.Name == name)!;

        // The last node has no successor, so the call returns null and the conditional access
        // passes that on as the expected null.
        Assert.Equal(next, node.RemoveFromList(ref _head)?.Name);

        Assert.Equal(remaining, Names());
        Assert.Equal(remaining, new string([.. NamesFromTheEnd().Reverse()]));
        Assert.True(node is { Prev: null, Next: null });
    }

    [Fact]
    public void Nodes_can_be_linked_before_and_after_another_node()
    {
        Fill("ca");
        // The list goes from ac to abc, abcd and axbcd; linking before null must change nothing
        // and not throw.
        new Node { Name = 'b' }.LinkAfter(_head);
        new Node { Name = 'd' }.LinkAfter(_head!.Next!.Next);
        new Node { Name = 'x' }.LinkBefore(_head.Next);
        new Node().LinkBefore(null);

        Assert.Equal("axbcd", Names());
        Assert.Equal("dcbxa", NamesFromTheEnd());
    }

    [Fact]
    public void An_enumeration_reads_the_next_node_after_the_action()
    {
        Fill("dcba");
        var seen = "";
        // After a, the next node is c because b has just been unlinked. Unlinking c clears its own
        // Next, so the enumeration ends there and d is not seen.
        _head.ForEach(n =>
        {
            seen += n.Name;
            if (n.Name == 'a')
                n.Next.UnlinkSelf();
            if (n.Name == 'c')
                n.UnlinkSelf();
        });

        Assert.Equal("ac", seen);
    }

    [Fact]
    public void Recycled_nodes_are_removed_from_their_list_and_reused()
    {
        Fill("cba");
        var b = _head!.Next!;
        // Recycles b and all that follows it. The pool then hands out c before b, and c still has
        // its name, so recycling does not reset such fields.
        b.UnlinkAndRecycleList();

        Assert.Equal("a", Names());
        Assert.Equal('c', ObjectPool<Node>.DefaultAlloc().Name);
        Assert.Same(b, ObjectPool<Node>.DefaultAlloc());
    }

    [Fact]
    public void A_removed_singly_linked_node_keeps_its_link()
    {
        Single? head = null;
        Single a = new(), b = new(), c = new();
        c.AddToListS(ref head);
        a.AddToListS(ref head);
        b.LinkAfterS(a);

        // The list is a, b, c here. The removed b still points to c, so its link does not tell
        // whether it is in a list; removing it again has to throw.
        Assert.Same(c, b.RemoveFromListS(ref head));
        Assert.True(a.Next == c && b.Next == c);
        Assert.Same(c, a.RemoveFromListS(ref head));
        Assert.Same(c, head);
        Assert.Throws<ArgumentException>(() => b.RemoveFromListS(ref head));
    }

    private void Fill(string names)
    {
        // Nodes go to the front, so the names have to be given in reverse: "cba" builds the list
        // abc.
        foreach (var name in names)
            new Node { Name = name }.AddToList(ref _head);
    }

    private string Names()
    {
        var names = "";
        foreach (var node in _head)
            names += node.Name;
        return names;
    }

    private string NamesFromTheEnd()
    {
        var names = "";
        for (var node = _head.FindFirst(n => n.Next == null); node != null; node = node.Prev)
            names += node.Name;
        return names;
    }
}
