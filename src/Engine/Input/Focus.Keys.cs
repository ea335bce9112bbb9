namespace Skirmish.Engine;

public static partial class Focus
{
    /// <summary>
    /// Enables keyboard navigation with Tab, the arrow keys and Return. Disabled where these keys have another function.
    /// </summary>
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

    /// <summary>Returns true if the key was handled, so that it must not trigger anything else.</summary>
    /// <param name="repeats">True for repeated events while the key is held.</param>
    internal static bool Press(Key key, bool repeats)
    {
        var used = false;
        // Mouse buttons are handled as pointer events.
        if (key is < Key.MouseLeft or > Key.MouseMiddle)
            Notify(Listener, "", (to, _) => used = to.OnKey(key));
        return used || (FollowsKeys && Follow(key, repeats));
    }

    private static bool Follow(Key key, bool repeats) => key switch
    {
        Key.Tab => GoTo(NextOf(Keyboard.Shift ? -1 : 1)),
        Key.Up => GoTo(NearestTo(Vector2.UnitY)),
        Key.Down => GoTo(NearestTo(-Vector2.UnitY)),
        Key.Left => GoTo(NearestTo(-Vector2.UnitX)),
        Key.Right => GoTo(NearestTo(Vector2.UnitX)),
        // Repeated events do not click, because a dialog may have appeared since the key was pressed.
        _ when repeats => false,
        // Checked again, because another element may cover the node now.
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

    /// <summary>Finds the nearest node in a direction. Sideways distance counts twice.</summary>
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
