using System.Runtime.InteropServices;

namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    // Names are asked for every frame while a guide waits for something to appear, so all are noted down together, until a tree
    // changes. Each knows the place of the next that has its name.
    private static readonly List<(SceneNode Node, int Next)> Noted = [];
    private static readonly Dictionary<string, (int First, int Last)> Named = [];

    /// <summary>The first active node of this name in the whole scene, in tree order. "A/B/C" names a way down from any A.</summary>
    public static SceneNode? Find(string path)
    {
        if (Noted.Count == 0)
            NoteNames(TopLevel);

        var first = Split(path, out var rest);
        if (!Named.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(first, out var same))
            return null;
        for (var place = same.First; ; place = Noted[place].Next)
        {
            if (Noted[place].Node is { Active: true } node && node.Follow(rest, inactive: false) is { } end)
                return end;
            if (place == same.Last)
                return null;
        }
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

    private static void NoteNames(LiveList<SceneNode> nodes)
    {
        foreach (var node in nodes)
        {
            var place = Noted.Count;
            if (!Named.TryGetValue(node.ObjectName, out var same))
                same.First = place;
            else
                CollectionsMarshal.AsSpan(Noted)[same.Last].Next = place;
            Noted.Add((node, 0));
            Named[node.ObjectName] = (same.First, place);
            NoteNames(node._children);
        }
    }

    // Whoever is gone would be held on to, with all that he has shown.
    private static void ForgetNames()
    {
        Noted.Clear();
        Named.Clear();
    }
}
