using Skirmish.Scenes;
using Skirmish.Transport;

namespace Skirmish.Client.Tests;

public class ControlsTests : SceneTest, ILobbyLink
{
    private readonly List<CSTcpMsg> _requests = [];
    private readonly LobbyPartsPage _page;

    public ControlsTests()
    {
        Display.Size = new(960, 540);
        _page = Showcase.Open<LobbyParts>().Page;
        Frames(3);
        LobbyHost.Link = this;
    }

    [Fact]
    public void A_click_on_a_price_buys_once_and_updates_all_views()
    {
        Assert.Equal(("2\u00A0800", 1), (_page.Gold.Text, Owned));
        var price = Below<UIBuyButton>().First(button => button.TxtCurValue.Text == "2\u00A0500").SceneNode.Children[0];
        Pointers.Click(price);
        Pointers.Click(price);
        Assert.Equal(12u, Assert.Single(_requests).Req.BuyRole.RoleId);

        Server.Receive(Envelope.Wrap(new Msg.CSRspBuyRole
        {
            RoleId = 12, Consumes = { new Msg.Consume { Type = Msg.ITEMTYPE.Money, Para = { 2500 } } },
        }));
        Frames(1);
        Assert.Equal(("300", 2), (_page.Gold.Text, Owned));
    }

    [Fact]
    public void Rows_of_players_are_filled_when_their_profiles_arrive()
    {
        Pointers.Click(_page.Tabs.Btns[1].SceneNode);
        Frames(2);
        Assert.Empty(Below<LobbyPartsFighter>());
        var row = Below<PlayerView>().First();
        Server.Receive(Envelope.Wrap(new Msg.CSRspPlayersBaseInfo
        {
            Info = { new Msg.CSDTPlayerBaseInfo { Id = row.UserId, UsrName = "Wick" } },
        }));
        Frames(1);
        Assert.Equal("Wick", row.PlayerName!.Text);
    }

    [Fact]
    public void Sending_a_message_scrolls_to_the_end_of_the_chat()
    {
        Pointers.Click(_page.Tabs.Btns[3].SceneNode);
        Frames(3);
        var talk = Below<LobbyPartsTalk>().First();
        Assert.Equal(60, talk.Talk.EndIdx);
        AssertEnd(talk, "60. ");

        talk.Write.Text = " Mine, I think.  ";
        Pointers.Click(talk.Write.SceneNode.GetBelow<Button>()!.SceneNode);
        Frames(2);
        Assert.Equal("", talk.Write.Text);
        AssertEnd(talk, "Mine, I think.");
    }

    [Fact]
    public void The_experience_bar_raises_an_event_for_each_new_level()
    {
        Pointers.Click(_page.Tabs.Btns[1].SceneNode);
        Frames(2);
        var fighter = Below<UIBattleRoleIcon>().First();
        var (levels, ended) = (0, 0);
        fighter.LevelGained.Add(() => levels++);
        fighter.Finished.Add(() => ended++);
        fighter.ShowExpChange();
        Frames(200);
        Assert.Equal((2, 1, "Level 3"), (levels, ended, fighter.TxtLv.Text));
        Assert.InRange(fighter.SliExp.Value, 0.001f, 0.999f);
    }

    [Fact]
    public void Missing_portraits_show_their_source()
    {
        Pointers.Click(_page.Tabs.Btns[1].SceneNode);
        Frames(2);
        var icon = Below<UIPortraitIcon>().First(icon => icon.PortraitId == 1101);
        Pointers.Click(icon.SceneNode.Children[0]);
        Assert.Contains("Postman", UIPopupTips.Instance.Msg.Text);
        Assert.False(icon.ImgSel.ActiveSelf);
        Assert.Equal("A reward for \"Sandman\": thimble number 3.", PictureSource.Of(Msg.ITEMTYPE.HeadPic, 6));
    }

    void ILobbyLink.Send(CSTcpMsg msg, Action noReply) => _requests.Add(msg);

    /// <summary>The last row is at the bottom of the view.</summary>
    private static void AssertEnd(LobbyPartsTalk talk, string text)
    {
        var last = talk.SceneNode.GetAllBelow<LobbyPartsLine>().MinBy(line => line.SceneNode.Position.Y)!;
        Assert.StartsWith(text, last.Text.Text);
        var bottom = -last.SceneNode.Rectangle!.AnchoredPosition.Y + last.SceneNode.Rectangle.Size.Y;
        Assert.Equal(talk.Talk.ScrollView.Offset.Y + talk.Talk.ScrollView.SceneNode.Rectangle!.Size.Y, bottom, 0.5f);
    }

    private int Owned => Below<LobbyPartsFighter>().Count(card => card.Yours.ActiveSelf);

    private IEnumerable<T> Below<T>() where T : Component => _page.SceneNode.GetAllBelow<T>();
}
