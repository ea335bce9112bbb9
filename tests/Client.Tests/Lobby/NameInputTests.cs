using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Lobby;

public sealed class NameInputTests : SceneTest
{
    [Fact]
    public void Who_writes_in_the_middle_of_his_name_goes_on_there_after_a_sign_that_it_may_not_contain()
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
