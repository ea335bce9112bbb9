using Google.Protobuf;
using Skirmish.Scenes;
using Skirmish.Transport;

namespace Skirmish.Client.Tests;

/// <summary>The charms screen of a player who has all charms, with an acorn in the first slot.</summary>
public sealed class CharmsTests : SceneTest, ILobbyLink
{
    private readonly List<IMessage> _requests = [];
    private IMessage? _reply;

    public CharmsTests()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UIHallRune));
        Frames(15);
        LobbyHost.Link = this;
    }

    private static UIHallRune Screen => UIHallRune.Instance;

    private static UIHallRuneItem Charm(int index) =>
        Screen.Free.SceneNode.GetAllBelow<UIHallRuneItem>().Where(item => item.SceneNode.Active).ElementAt(index);

    [Fact]
    public void Charms_can_be_equipped_by_click_drag_and_keyboard()
    {
        var charm = Charm(1).Id;
        Pointers.Click(Charm(1).SceneNode.GetBelow<Button>()!.SceneNode);
        Frames(1);
        Pointers.Click(Charm(1).SceneNode.GetBelow<Button>()!.SceneNode);
        Expect(slot: 2, charm);

        Keyboard.Press(Key.Digit4);
        Frames(1);
        Keyboard.Release(Key.Digit4);
        Expect(slot: 4, charm);

        var (from, to) = (Center(Charm(0).Icon.SceneNode), Center(Screen.ObjsUsed[1].SceneNode));
        var dragged = Charm(0).Id;
        Pointers.Press(from);
        Frames(1);
        for (var step = 1; step <= 4; step++)
        {
            Pointers.Move(Vector2.Lerp(from, to, step / 4f));
            Frames(1);
        }
        Assert.Single(Screen.SceneNode.GetAllBelow<Image>(), image => image.SceneNode.ObjectName == "DragIcon");
        Pointers.Release(to);
        Expect(slot: 2, dragged);

        Server.Receive(Envelope.Wrap(new Msg.CSRspBuyCrystalPage { Page = 2, Name = "Left pocket" }));
        Screen.ShowPage(2);
        Frames(2);
        charm = Charm(0).Id;
        Keyboard.Press(Key.Digit1);
        Frames(1);
        Keyboard.Release(Key.Digit1);
        Expect(slot: 1, charm, page: 2);
    }

    [Fact]
    public void Worn_charms_with_enough_pieces_are_marked()
    {
        Assert.DoesNotContain(Screen.ObjsUsed, pocket => pocket.LevelupIcon!.ActiveSelf);
        ItemStorage.Of(Msg.ITEMTYPE.Crystal)!.Change(new(Msg.ITEMTYPE.Crystal, (int)Screen.ObjsUsed[0].Id, 50));
        Frames(1);
        Assert.Equal([true, false, false, false, false], Screen.ObjsUsed.Select(pocket => pocket.LevelupIcon!.ActiveSelf));
    }

    [Fact]
    public void Closing_the_animation_of_a_charm_still_shows_the_level_up()
    {
        var charm = RuneDataMgr.Instance.GetRuneDataById(Charm(0).Id)!;
        ItemStorage.Of(Msg.ITEMTYPE.Crystal)!.Change(new(Msg.ITEMTYPE.Crystal, (int)charm.ID, 50));
        _reply = new Msg.CSRspUpgradeCrystal { Id = charm.ID, Lvl = RuneDataMgr.Instance.GenLv + 1, AddExp = 4, CrystalSlotsCount = 5 };
        Frames(1);
        Pointers.Click(Screen.BtnUpgrade.SceneNode);
        Frames(2);
        Assert.Equal(charm.Name, UIHallRuneUpgrade.Instance.Title.Text);

        UIPopupManager.CloseTopmost();
        Frames(2);
        Assert.Equal(SelfPlayerInfo.Instance.UserName, UIHallRuneUpgrade.Instance.Title.Text);
    }

    [Fact]
    public void A_rejected_change_of_the_charm_page_is_reverted()
    {
        Server.Receive(Envelope.Wrap(new Msg.CSRspBuyCrystalPage { Page = 2, Name = "Left pocket" }));
        UIHallRoleInfoDetail.ShowRoleSkin(RoleDataMgr.Instance.ValidRoles[0]);
        Frames(2);
        UIHallRoleInfoDetail.Instance.DDPages.Value = 1;
        Frames(2);
        Assert.Single(_requests);
        Assert.Equal(0, UIHallRoleInfoDetail.Instance.DDPages.Value);
    }

    void ILobbyLink.Send(CSTcpMsg msg, Action noReply)
    {
        _requests.Add(Envelope.Unwrap(msg)!);
        if (_reply != null)
            Server.Receive(Envelope.Wrap(_reply));
        else
            noReply();
    }

    private static Vector2 Center(SceneNode node)
    {
        var rect = node.Rectangle!.Rect;
        return Canvas.ScreenCamera.WorldToScreen(node.Point(new((rect.Min + rect.Max) / 2, 0))).Flat;
    }

    private void Expect(uint slot, uint rune, uint page = 1)
    {
        Frames(1);
        Assert.Equal([new Msg.CSReqDressCrystal { Page = page, SlotIndex = slot, Id = rune }], _requests);
        _requests.Clear();
    }
}
