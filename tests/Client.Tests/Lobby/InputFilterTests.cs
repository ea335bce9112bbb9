/*
 * Types into a real input field and checks both the remaining text and the caret, which is written
 * as a bar in the test data.
 */
using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Lobby;

public sealed class InputFilterTests : SceneTest
{
    [Theory]
    [InlineData("Good |evening", "\U0001F600", "Good |evening")]
    [InlineData("Good |evening", "late \u2600", "Good late |evening")]
    [InlineData("You arsehol|", "e", "You arsehol|")]
    [InlineData("|", "You arsehole, you", "You , you|")]
    public void Emoji_and_forbidden_words_disappear_while_typing(string before, string typed, string after)
    {
        var input = OpenInput();
        // Longer text is entered and deleted first, so that anything left over from it, such as an
        // old caret position, would spoil the result.
        input.Text = "A longer text that was deleted";
        input.Text = "";
        // "Good |evening" gives caret 5 and the text "Good evening". The expected value is
        // compared the same way, with the bar inserted at the final caret.
        var caret = before.IndexOf('|', StringComparison.Ordinal);
        input.Text = before.Remove(caret, 1);
        input.Select(caret, caret);
        Keyboard.Type(typed);
        Assert.Equal(after, input.Text.Insert(input.Caret, "|"));
    }

    private static InputField OpenInput()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UIPopupPublishState));
        Frames(3);
        return UIPopupPublishState.Instance.IFTxt;
    }
}
