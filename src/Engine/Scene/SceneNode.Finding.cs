namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    /// <summary>The first active node of this name in the whole scene, in tree order. "A/B/C" names a way down from any A.</summary>
    public static SceneNode? Find(string path) => FindIn(TopLevel, path);

    /// <summary>The same, below this node.</summary>
    public SceneNode? FindBelow(string path) => FindIn(_children, path);

    /// <summary>A direct child by name, or the way down by "A/B/C"; inactive ones count too.</summary>
    public SceneNode? Child(ReadOnlySpan<char> path) => Follow(path, true);

    private static SceneNode? FindIn(LiveList<SceneNode> nodes, ReadOnlySpan<char> path)
    {
        var first = Split(path, out var rest);
        foreach (var node in nodes)
        {
            if (!node.ActiveSelf)
                continue;
            if (first.SequenceEqual(node.ObjectName) && node.Follow(rest, false) is { } end)
                return end;
            if (FindIn(node._children, path) is { } below)
                return below;
        }
        return null;
    }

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
}
