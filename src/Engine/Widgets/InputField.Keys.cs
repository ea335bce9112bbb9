using System.Globalization;

namespace Skirmish.Engine;

public sealed partial class InputField
{
    bool IFocused.OnKey(Key key)
    {
        // In popups that only contain an input field, Escape closes the popup immediately.
        if (!IsEditing || (AutoFocus && key == Key.Escape))
            return false;
        if (Keyboard.Control)
            HandleShortcut(key);
        switch (key)
        {
            case Key.Left or Key.Right:
                MoveCaret(Anchor == Caret || Keyboard.Shift ? NextCaret(key == Key.Right) : key == Key.Right ? Selected.To : Selected.From);
                break;
            case Key.Up or Key.Down:
                MoveCaret(_editableText!.IndexBeside(Caret, new(0, key == Key.Down ? 1 : -1)));
                break;
            case Key.Home or Key.End:
                MoveCaret(_editableText!.IndexBeside(Caret, new(key == Key.End ? 1000 : -1000, 0)));
                break;
            case Key.Backspace or Key.Delete:
                if (Anchor == Caret)
                    Select(NextCaret(key == Key.Delete), Caret);
                Insert("");
                break;
            case Key.Return or Key.PadEnter when Multiline:
                Insert("\n");
                break;
            case Key.Return or Key.PadEnter:
                Focus.Set(null);
                Submit.Raise(Text);
                // Return is only handled if there is a handler. Otherwise, it activates the default button of the popup.
                return Submit.HasHandlers;
            case Key.Escape:
                Focus.Set(null);
                break;
        }
        // Keys that write a character must not trigger anything else.
        return key is not Key.Tab and < Key.F1;
    }

    private void HandleShortcut(Key key)
    {
        var (from, to) = Selected;
        if (key == Key.A)
            Select(0, Text.Length);
        else if (key == Key.V)
            Insert(Clipboard.Text);
        else if (key is Key.C or Key.X && from < to)
        {
            Clipboard.Text = Text[from..to];
            if (key == Key.X)
                Insert("");
        }
    }

    private void MoveCaret(int caret) => Select(Keyboard.Shift ? Anchor : caret, caret);

    /// <summary>Replaces the selection. Shortens the text if it is too long.</summary>
    private void Insert(string insertion)
    {
        if (!IsEditing)
            return;
        var (from, to) = Selected;
        insertion = string.Concat(insertion.Replace('\n', Multiline ? '\n' : ' ').Where(c => c == '\n' || !char.IsControl(c)));
        if (Limit > 0)
            insertion = Shorten(insertion, Limit - Text.Length + to - from);

        var text = Text[..from] + insertion + Text[to..];
        Anchor = Caret = from + insertion.Length;
        Text = text;
    }

    /// <summary>Does not split grapheme clusters, which consist of several chars.</summary>
    private static string Shorten(string text, int length)
    {
        var end = 0;
        while (end < text.Length && NextCharacter(text, end) <= length)
            end = NextCharacter(text, end);
        return text[..end];
    }

    /// <summary>Moves by one grapheme cluster, or by one word while Control is pressed.</summary>
    private int NextCaret(bool forward)
    {
        var index = Caret;
        do
            index = forward ? NextCharacter(Text, index) : PreviousCharacter(Text, index);
        while (Keyboard.Control && index > 0 && index < Text.Length
            && !(char.IsWhiteSpace(Text[index - 1]) && !char.IsWhiteSpace(Text[index])));
        return index;
    }

    private static int NextCharacter(string text, int index) => index + StringInfo.GetNextTextElementLength(text.AsSpan(index));

    private static int PreviousCharacter(string text, int index)
    {
        var (previous, next) = (0, 0);
        while (next < index)
            (previous, next) = (next, NextCharacter(text, next));
        return previous;
    }
}
