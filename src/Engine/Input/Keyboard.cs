namespace Skirmish.Engine;

/// <summary>Keyboard and mouse button state. Key presses are sent to the focused node first, see <see cref="Focus"/>.</summary>
public static partial class Keyboard
{
    private static readonly List<Key> Held = [];
    private static readonly List<Key> PressedThisFrame = [];

    static Keyboard()
    {
        Display.EventReceived += HandleEvent;
        Frame.Show += PressedThisFrame.Clear;
    }

    /// <summary>Includes mouse buttons.</summary>
    public static bool AnyHeld => Held.Count + PressedThisFrame.Count > 0;

    /// <summary>True if any key or mouse button was pressed in this frame.</summary>
    public static bool AnyPressed => PressedThisFrame.Count > 0;

    public static bool Shift => IsHeld(Key.LeftShift) || IsHeld(Key.RightShift);

    public static bool Control => IsHeld(Key.LeftControl) || IsHeld(Key.RightControl);

    /// <summary>True while the key is held. A key that is pressed and released within a frame counts for the whole frame.</summary>
    public static bool IsHeld(Key key) => Held.Contains(key) || PressedThisFrame.Contains(key);

    /// <summary>True if the key was pressed in this frame.</summary>
    public static bool IsPressed(Key key) => PressedThisFrame.Contains(key);

    /// <summary>Handles a key press, or a repeated event while the key is held.</summary>
    public static void Press(Key key) => Press(key, key);

    /// <param name="typedKey">The key on the player's keyboard layout. Used for text input.</param>
    /// <param name="physicalKey">
    /// The key at the same position of an English keyboard. Used for game controls, so that they do not depend on the layout.
    /// </param>
    internal static void Press(Key typedKey, Key physicalKey)
    {
        var repeats = Held.Contains(physicalKey);
        var handled = Focus.Press(typedKey, repeats);
        if (repeats)
            return;
        Held.Add(physicalKey);
        // Keys that were used for text input or navigation must not control the game.
        if (!handled)
            PressedThisFrame.Add(physicalKey);
    }

    public static void Release(Key key) => Held.Remove(key);

    /// <summary>Handles text from the keyboard or an input method.</summary>
    public static void Type(string text) => Focus.Type(text);

    /// <summary>Handles the unfinished text of an input method. Empty after it was completed or canceled.</summary>
    public static void Compose(string text) => Focus.Compose(text);
}
