using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Lobby;

public sealed class NameInputTests : SceneTest
{
    [Fact]
    public void Removing_an_invalid_character_keeps_the_cursors_position()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UISetUserName));
        Frames(3);
        var name = UISetUserName.Instance.NameInput;
        name.Text = "Wick";
        name.Input.Select(2, 2);
        Keyboard.Type(" ");
        Keyboard.Type("n");
        Assert.Equal("Winck", name.Text);
    }
}
