namespace Skirmish.Engine;

public static partial class Focus
{
    /// <summary>
    /// Enables keyboard navigation with Tab, the arrow keys and Return, and the shortcut keys of buttons. Disabled where these keys
    /// have another function.
    /// </summary>
    public static bool KeyNavigation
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
        var handled = false;
        // Mouse buttons are handled as pointer events.
        if (key is < Key.MouseLeft or > Key.MouseMiddle)
            Notify(Listener, "", (listener, _) => handled = listener.OnKey(key));
        return handled || (KeyNavigation && Navigate(key, repeats));
    }

    private static bool Navigate(Key key, bool repeats) => key switch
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
        var index = Node ? all.IndexOf(Node) : -1;
        return all[index < 0 ? 0 : (index + step + all.Count) % all.Count];
    }

    /// <summary>Finds the nearest node in a direction. Sideways distance counts twice.</summary>
    private static SceneNode? NearestTo(Vector2 direction)
    {
        if (!Node)
            return NextOf(1);
        var from = Canvas.CenterOf(Node);
        var (nearest, minDistance) = ((SceneNode?)null, float.PositiveInfinity);
        foreach (var node in Canvas.Reachable())
        {
            var offset = Canvas.CenterOf(node) - from;
            var forward = Vector2.Dot(offset, direction);
            var distance = forward + 2 * (offset - forward * direction).Length();
            if (forward > 1 && distance < minDistance)
                (nearest, minDistance) = (node, distance);
        }
        return nearest;
    }
}
