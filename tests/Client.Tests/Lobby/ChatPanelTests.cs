using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Lobby;

public sealed class ChatPanelTests : SceneTest
{
    [Fact]
    public void Scrolling_up_shows_a_button_with_the_number_of_new_messages()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UIChat));
        UIChat.Show(eChatClassType.World);
        Frames(5);
        var panel = UIChat.Instance.SceneNode.GetAllBelow<UIChatMsgPanel>().Single();
        panel.List.JumpTo(0);
        Frames(2);
        for (var i = 0; i < 3; i++)
            ChatMgr.Instance.AddWorldChatMsg(new() { UserId = "Pip", Msg = $"{i}" });
        Frames(2);
        Assert.Equal((0, Texts.Get("Chat_W_Unread", 3)), (panel.List.StartIdx, panel.TxtUnread.Text));

        Pointers.Click(panel.ObjUnread);
        Frames(2);
        Assert.Equal((ChatMgr.Instance.WorldChatCnt, false), (panel.List.EndIdx, panel.ObjUnread.ActiveSelf));
    }
}
