namespace Skirmish.Engine;

public static partial class Focus
{
    /// <summary>Whether Tab, the arrows and Return play the screens. Off where they mean something else.</summary>
    public static bool FollowsKeys
    {
        get;
        set
        {
            field = value;
            if (!value && IsShown)
                Set(null);
        }
    } = true;

    /// <summary>True if the key has done something here, and is no command to the rest of the game.</summary>
    /// <param name="repeats">It is still held.</param>
    internal static bool Press(Key key, bool repeats)
    {
        var used = false;
        // What the mouse presses hears of it as a pointer.
        if (key is < Key.MouseLeft or > Key.MouseMiddle)
            Tell(Listener, "", (to, _) => used = to.OnKey(key));
        return used || (FollowsKeys && Follow(key, repeats));
    }

    private static bool Follow(Key key, bool repeats) => key switch
    {
        Key.Tab => GoTo(NextOf(Keyboard.Shift ? -1 : 1)),
        Key.Up => GoTo(NearestTo(Vector2.UnitY)),
        Key.Down => GoTo(NearestTo(-Vector2.UnitY)),
        Key.Left => GoTo(NearestTo(-Vector2.UnitX)),
        Key.Right => GoTo(NearestTo(Vector2.UnitX)),
        // Whoever holds it means what he saw when he pressed, and not the question that has come since.
        _ when repeats => false,
        // Something may lie over it by now.
        Key.Return or Key.PadEnter or Key.Space when IsShown && Node && Canvas.Reachable().Contains(Node) => Pointers.Click(Node),
        _ => FindKeyed(key == Key.PadEnter ? Key.Return : key) is { } node && Pointers.Click(node),
    };

    private static SceneNode? FindKeyed(Key key) =>
        Canvas.Reachable().Find(node => node.Get<Button>() is { } button && button.Keys.Contains(key));

    private static bool GoTo(SceneNode? node)
    {
        if (!node)
            return false;
        Set(node);
        return IsShown = true;
    }

    private static SceneNode? NextOf(int step)
    {
        var all = Canvas.Reachable();
        if (all.Count == 0)
            return null;
        var at = Node ? all.IndexOf(Node) : -1;
        return all[at < 0 ? 0 : (at + step + all.Count) % all.Count];
    }

    /// <summary>Whatever lies straight ahead is nearer than what lies aside.</summary>
    private static SceneNode? NearestTo(Vector2 direction)
    {
        if (!Node)
            return NextOf(1);
        var from = Canvas.CenterOf(Node);
        var (nearest, least) = ((SceneNode?)null, float.PositiveInfinity);
        foreach (var node in Canvas.Reachable())
        {
            var way = Canvas.CenterOf(node) - from;
            var ahead = Vector2.Dot(way, direction);
            var far = ahead + 2 * (way - ahead * direction).Length();
            if (ahead > 1 && far < least)
                (nearest, least) = (node, far);
        }
        return nearest;
    }
}
