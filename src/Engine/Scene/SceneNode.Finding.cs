using System.Runtime.InteropServices;

namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    // A cache of all nodes by name, because tutorials search for nodes in every frame. Each entry contains the index of the next node
    // with the same name. Cleared when the tree changes.
    private static readonly List<(SceneNode Node, int Next)> NodesByName = [];
    private static readonly Dictionary<string, (int First, int Last)> Named = [];

    /// <summary>
    /// Finds the first active node with this name in the scene, in the order of the tree. "A/B/C" is a path that can start at any
    /// node A.
    /// </summary>
    public static SceneNode? Find(string path)
    {
        if (NodesByName.Count == 0)
            IndexNames(TopLevel);

        var first = Split(path, out var rest);
        if (!Named.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(first, out var same))
            return null;
        for (var place = same.First; ; place = NodesByName[place].Next)
        {
            if (NodesByName[place].Node is { Active: true } node && node.Follow(rest, inactive: false) is { } end)
                return end;
            if (place == same.Last)
                return null;
        }
    }

    /// <summary>Finds a child by its name, or a descendant by a path like "A/B/C". Includes inactive nodes.</summary>
    public SceneNode? Child(string path) => Follow(path, inactive: true);

    private SceneNode? Follow(ReadOnlySpan<char> path, bool inactive)
    {
        if (path.IsEmpty)
            return this;

        var first = Split(path, out var rest);
        foreach (var child in _children)
        {
            if ((inactive || child.ActiveSelf) && first.SequenceEqual(child.ObjectName) && child.Follow(rest, inactive) is { } end)
                return end;
        }
        return null;
    }

    private static ReadOnlySpan<char> Split(ReadOnlySpan<char> path, out ReadOnlySpan<char> rest)
    {
        var slash = path.IndexOf('/');
        rest = slash < 0 ? default : path[(slash + 1)..];
        return slash < 0 ? path : path[..slash];
    }

    private static void IndexNames(LiveList<SceneNode> nodes)
    {
        foreach (var node in nodes)
        {
            var place = NodesByName.Count;
            if (!Named.TryGetValue(node.ObjectName, out var same))
                same.First = place;
            else
                CollectionsMarshal.AsSpan(NodesByName)[same.Last].Next = place;
            NodesByName.Add((node, 0));
            Named[node.ObjectName] = (same.First, place);
            IndexNames(node._children);
        }
    }

    // The cache must not keep references to destroyed nodes.
    private static void ClearNameIndex()
    {
        NodesByName.Clear();
        Named.Clear();
    }
}
