namespace Skirmish.Engine;

/// <summary>Which keys and mouse buttons are held. What is pressed goes first to whatever has the <see cref="Focus"/>.</summary>
public static partial class Keyboard
{
    private static readonly List<Key> Held = [];
    private static readonly List<Key> Fresh = [];

    static Keyboard()
    {
        Display.Happened += Heed;
        Frame.Show += Fresh.Clear;
    }

    /// <summary>Mouse buttons count too.</summary>
    public static bool AnyHeld => Held.Count + Fresh.Count > 0;

    /// <summary>One went down in this frame. Mouse buttons count too.</summary>
    public static bool AnyPressed => Fresh.Count > 0;

    public static bool Shift => IsHeld(Key.LeftShift) || IsHeld(Key.RightShift);

    public static bool Control => IsHeld(Key.LeftControl) || IsHeld(Key.RightControl);

    /// <summary>One that was only tapped counts for a whole frame.</summary>
    public static bool IsHeld(Key key) => Held.Contains(key) || Fresh.Contains(key);

    /// <summary>It went down in this frame.</summary>
    public static bool IsPressed(Key key) => Fresh.Contains(key);

    /// <summary>The key goes down, or repeats because it is still held.</summary>
    public static void Press(Key key) => Press(key, key);

    /// <param name="sign">What the key says. Whoever writes goes by that.</param>
    /// <param name="place">What a key there says on an English keyboard. Hands that play go by that, whatever the language.</param>
    internal static void Press(Key sign, Key place)
    {
        var repeats = Held.Contains(place);
        var used = Focus.Press(sign, repeats);
        if (repeats)
            return;
        Held.Add(place);
        // What somebody types or plays a menu with is no command to the rest of the game.
        if (!used)
            Fresh.Add(place);
    }

    public static void Release(Key key) => Held.Remove(key);

    /// <summary>Text as it comes out of the keyboard or an input method.</summary>
    public static void Type(string text) => Focus.Type(text);

    /// <summary>What an input method has so far; empty when it is done or has given up.</summary>
    public static void Compose(string text) => Focus.Compose(text);
}
