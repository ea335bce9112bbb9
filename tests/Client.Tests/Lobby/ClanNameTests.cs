using Skirmish.Backend;
using Skirmish.Client.Tests.Start;

namespace Skirmish.Client.Tests.Lobby;

public sealed class ClanNameTests : ServerTest
{
    private static CorpsManager Clan => CorpsManager.Instance;

    [Fact]
    public void A_new_clan_name_that_is_taken_can_be_corrected()
    {
        EnterHall("Wick");
        Purse.Give(ServerHost.Instance.Server!.Players.Single().Login,
            [new() { Type = Msg.ITEMTYPE.Money, Para = { 5000 } }, new() { Type = Msg.ITEMTYPE.Diamond, Para = { 100 } }]);
        LogInAgain();
        Clan.ReqCreateCorps("Owls", "Up late.", 1, 0);
        Until(() => Clan.Inited);
        Clan.ReqRankList();
        Until(() => Clan.RankList.Any(clan => clan.Name != "Owls"));

        UIHallCorpsChangeName.ShowPopup();
        var taken = Clan.RankList.First(clan => clan.Name != "Owls").Name;
        Rename(taken);
        Until(() => !Server.IsPending(Msg.CSMsgID.ReqSetCorpsName));
        Frames(20);
        Assert.Equal(taken, UIHallCorpsChangeName.Instance.InputChangeName.Text);

        Rename("Barn Owls");
        Until(() => !UIHallCorpsChangeName.HasInstance);
        Assert.Equal("Barn Owls", Clan.SelfCorpsInfo!.Name);
    }

    private void Rename(string name)
    {
        Frames(2);
        UIHallCorpsChangeName.Instance.InputChangeName.Text = name;
        Pointers.Click(UIHallCorpsChangeName.Instance.BtnOk.SceneNode.GetBelow<Button>()!.SceneNode);
        Frames(1);
    }
}
