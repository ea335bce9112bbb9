namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    // Names are asked for every frame while a guide waits for something to appear, so all are noted down together, and anew
    // only when a tree has changed.
    private static readonly Dictionary<string, (SceneNode First, SceneNode Last)> Named = [];
    private static int _namedVersion;

    private SceneNode? _nextOfName;

    /// <summary>The first active node of this name in the whole scene, in tree order. "A/B/C" names a way down from any A.</summary>
    public static SceneNode? Find(string path)
    {
        if (_namedVersion != _treeVersion)
            NoteNames();

        var first = Split(path, out var rest);
        if (!Named.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(first, out var same))
            return null;
        for (var node = same.First; node; node = node._nextOfName!)
        {
            if (node.Active && node.Follow(rest, inactive: false) is { } end)
                return end;
        }
        return null;
    }

    /// <summary>A direct child by name, or the way down by "A/B/C"; inactive ones count too.</summary>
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

    private static void NoteNames()
    {
        Named.Clear();
        NoteNames(TopLevel);
        _namedVersion = _treeVersion;
    }

    private static void NoteNames(LiveList<SceneNode> nodes)
    {
        foreach (var node in nodes)
        {
            node._nextOfName = null;
            if (Named.TryGetValue(node.ObjectName, out var same))
                same.Last._nextOfName = node;
            Named[node.ObjectName] = (same.First ? same.First : node, node);
            NoteNames(node._children);
        }
    }
}
