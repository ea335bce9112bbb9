using System.Globalization;

namespace Skirmish.Engine;

public sealed partial class InputField
{
    bool IFocused.OnKey(Key key)
    {
        // The Escape key closes popups that only contain an input field immediately.
        if (!IsEditing || (AutoFocus && key == Key.Escape))
            return false;
        if (Keyboard.Control)
            Command(key);
        switch (key)
        {
            case Key.Left or Key.Right:
                Go(Anchor == Caret || Keyboard.Shift ? Step(key == Key.Right) : key == Key.Right ? Selected.To : Selected.From);
                break;
            case Key.Up or Key.Down:
                Go(_editableText!.IndexBeside(Caret, new(0, key == Key.Down ? 1 : -1)));
                break;
            case Key.Home or Key.End:
                Go(_editableText!.IndexBeside(Caret, new(key == Key.End ? 1000 : -1000, 0)));
                break;
            case Key.Backspace or Key.Delete:
                if (Anchor == Caret)
                    Select(Step(key == Key.Delete), Caret);
                Write("");
                break;
            case Key.Return or Key.PadEnter when Multiline:
                Write("\n");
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

    private void Command(Key key)
    {
        var (from, to) = Selected;
        if (key == Key.A)
            Select(0, Text.Length);
        else if (key == Key.V)
            Write(Clipboard.Text);
        else if (key is Key.C or Key.X && from < to)
        {
            Clipboard.Text = Text[from..to];
            if (key == Key.X)
                Write("");
        }
    }

    private void Go(int caret) => Select(Keyboard.Shift ? Anchor : caret, caret);

    /// <summary>Replaces the selection. Shortens the text if it is too long.</summary>
    private void Write(string what)
    {
        if (!IsEditing)
            return;
        var (from, to) = Selected;
        what = string.Concat(what.Replace('\n', Multiline ? '\n' : ' ').Where(c => c == '\n' || !char.IsControl(c)));
        if (Limit > 0)
            what = Shorten(what, Limit - Text.Length + to - from);

        var text = Text[..from] + what + Text[to..];
        Anchor = Caret = from + what.Length;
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
    private int Step(bool forward)
    {
        var at = Caret;
        do
            at = forward ? NextCharacter(Text, at) : PreviousCharacter(Text, at);
        while (Keyboard.Control && at > 0 && at < Text.Length && !(char.IsWhiteSpace(Text[at - 1]) && !char.IsWhiteSpace(Text[at])));
        return at;
    }

    private static int NextCharacter(string text, int at) => at + StringInfo.GetNextTextElementLength(text.AsSpan(at));

    private static int PreviousCharacter(string text, int at)
    {
        var (before, next) = (0, 0);
        while (next < at)
            (before, next) = (next, NextCharacter(text, next));
        return before;
    }
}
