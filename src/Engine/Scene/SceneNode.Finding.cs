using System.Runtime.InteropServices;

namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    // A cache of all nodes by name, because tutorials search for nodes in every frame. Each entry contains the index of the next node
    // with the same name. Cleared when the tree changes.
    private static readonly List<(SceneNode Node, int Next)> NodesByName = [];
    private static readonly Dictionary<string, (int First, int Last)> NameRanges = [];

    /// <summary>
    /// Finds the first active node with this name in the scene, in the order of the tree. "A/B/C" is a path that can start at any
    /// node A.
    /// </summary>
    public static SceneNode? Find(string path)
    {
        if (NodesByName.Count == 0)
            IndexNames(TopLevel);

        var first = Split(path, out var remaining);
        if (!NameRanges.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(first, out var range))
            return null;
        for (var index = range.First; ; index = NodesByName[index].Next)
        {
            if (NodesByName[index].Node is { Active: true } node && node.FindDescendant(remaining, inactive: false) is { } found)
                return found;
            if (index == range.Last)
                return null;
        }
    }

    /// <summary>Finds a child by its name, or a descendant by a path like "A/B/C". Includes inactive nodes.</summary>
    public SceneNode? Child(string path) => FindDescendant(path, inactive: true);

    private SceneNode? FindDescendant(ReadOnlySpan<char> path, bool inactive)
    {
        if (path.IsEmpty)
            return this;

        var first = Split(path, out var remaining);
        foreach (var child in _children)
        {
            if ((inactive || child.ActiveSelf) && first.SequenceEqual(child.ObjectName)
                && child.FindDescendant(remaining, inactive) is { } found)
                return found;
        }
        return null;
    }

    private static ReadOnlySpan<char> Split(ReadOnlySpan<char> path, out ReadOnlySpan<char> remaining)
    {
        var slash = path.IndexOf('/');
        remaining = slash < 0 ? default : path[(slash + 1)..];
        return slash < 0 ? path : path[..slash];
    }

    private static void IndexNames(LiveList<SceneNode> nodes)
    {
        foreach (var node in nodes)
        {
            var index = NodesByName.Count;
            if (!NameRanges.TryGetValue(node.ObjectName, out var range))
                range.First = index;
            else
                CollectionsMarshal.AsSpan(NodesByName)[range.Last].Next = index;
            NodesByName.Add((node, 0));
            NameRanges[node.ObjectName] = (range.First, index);
            IndexNames(node._children);
        }
    }

    // The cache must not keep references to destroyed nodes.
    private static void ClearNameIndex()
    {
        NodesByName.Clear();
        NameRanges.Clear();
    }
}
