namespace Skirmish.Engine;

/// <summary>A component that keys go to while its node has the focus.</summary>
public interface IFocused
{
    /// <summary>Whether it is written into.</summary>
    bool WantsText => false;

    void OnFocus() { }

    void OnBlur() { }

    /// <summary>The key was pressed, or repeats. True if nothing else shall come of it.</summary>
    bool OnKey(Key key);

    void OnText(string text) { }

    /// <summary>What an input method has so far; empty when it is done or has given up.</summary>
    void OnCompose(string text) { }
}

/// <summary>
/// The node that keys go to. A press of the pointer gives it to what was pressed. Tab and the arrows lead it through all that
/// can be clicked, and Return clicks.
/// </summary>
public static partial class Focus
{
    public static SceneNode? Node { get; private set; }

    /// <summary>Keys have led it where it is, or go there as text, so the player must see it.</summary>
    internal static bool IsShown { get => field || Listener is { WantsText: true }; private set; }

    private static IFocused? Listener => Node ? Node.Get<IFocused>() : null;

    /// <summary>What had the focus is told first. A component whose node is hidden must give it up itself.</summary>
    public static void Set(SceneNode? node)
    {
        IsShown = false;
        if (node == Node)
            return;
        var before = Listener;
        Node = node;
        Tell(before, "", static (to, _) => to.OnBlur());

        // Unless that has given the focus to something else again.
        if (Node != node)
            return;
        Display.Window?.SetTyping(Listener is { WantsText: true });
        Tell(Listener, "", static (to, _) => to.OnFocus());
    }

    internal static void Type(string text) => Tell(Listener, text, static (to, what) => to.OnText(what));

    internal static void Compose(string text) => Tell(Listener, text, static (to, what) => to.OnCompose(what));

    private static void Tell(IFocused? listener, string text, Action<IFocused, string> how)
    {
        if (listener is null)
            return;
        try
        {
            how(listener, text);
        }
        catch (Exception e)
        {
            Guard.Report(e, listener as Component);
        }
    }
}
