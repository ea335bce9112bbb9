namespace Skirmish.Engine;

/// <summary>A component that receives keyboard input while its node has the focus.</summary>
public interface IFocused
{
    /// <summary>True for text input fields.</summary>
    bool WantsText => false;

    void OnFocus() { }

    void OnBlur() { }

    /// <summary>Called when the key is pressed or repeated. Returns true if the key was handled.</summary>
    bool OnKey(Key key);

    void OnText(string text) { }

    /// <summary>The unfinished text of an input method. Empty after it was completed or canceled.</summary>
    void OnCompose(string text) { }
}

/// <summary>
/// The node that receives keyboard input. Clicking a node gives it the focus. Tab and the arrow keys move the focus, and Return
/// clicks the focused node.
/// </summary>
public static partial class Focus
{
    public static SceneNode? Node { get; private set; }

    /// <summary>True if the focus must be visible: after keyboard navigation, and for text input fields.</summary>
    internal static bool IsShown { get => field || Listener is { WantsText: true }; private set; }

    private static IFocused? Listener => Node ? Node.Get<IFocused>() : null;

    /// <summary>
    /// Changes the focus. The previous node is notified first. A component must release the focus itself when its node is hidden.
    /// </summary>
    public static void Set(SceneNode? node)
    {
        IsShown = false;
        if (node == Node)
            return;
        var before = Listener;
        Node = node;
        Notify(before, "", static (listener, _) => listener.OnBlur());

        // The handler may have changed the focus again.
        if (Node != node)
            return;
        Display.Window?.SetTyping(Listener is { WantsText: true });
        Notify(Listener, "", static (listener, _) => listener.OnFocus());
    }

    internal static void Type(string text) => Notify(Listener, text, static (listener, text) => listener.OnText(text));

    internal static void Compose(string text) => Notify(Listener, text, static (listener, text) => listener.OnCompose(text));

    private static void Notify(IFocused? listener, string text, Action<IFocused, string> call)
    {
        if (listener is null)
            return;
        try
        {
            call(listener, text);
        }
        catch (Exception e)
        {
            Guard.Report(e, listener as Component);
        }
    }
}
