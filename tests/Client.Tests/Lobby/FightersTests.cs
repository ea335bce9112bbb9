using Skirmish.Scenes;
using Skirmish.Transport;

namespace Skirmish.Client.Tests;

public sealed class FightersTests : SceneTest
{
    [Fact]
    public void Whoever_has_bought_a_fighter_sees_him_in_the_list()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UIHallRoleInfo));
        Frames(3);
        var list = UIHallRoleInfo.Instance.Scroll;
        list.Share = default;
        var bought = RoleDataMgr.Instance.GetAllRoleDatas(Msg.ROLETYPE.Null, bNot: true)[0].ID;
        Server.Receive(Envelope.Put(new Msg.CSRspBuyRole { RoleId = bought }));
        Frames(2);
        var card = list.SceneNode.GetAllBelow<UIHallRoleInfoItem>().Single(card => card.RoleId == bought).SceneNode;
        Assert.InRange(-card.LocalPosition.Y - list.Offset.Y, 0, list.SceneNode.Rectangle!.Size.Y);
    }
}
