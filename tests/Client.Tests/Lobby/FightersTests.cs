/*
 * Tests the screens for fighters and outfits, with server answers simulated by Server.Receive. The
 * usual path is to open a screen through Gallery, deliver a message or click a button, let some
 * frames pass and then read the state of the scene nodes. The frames matter because the screens
 * react to changes while they run.
 */
using Skirmish.Scenes;
using Skirmish.Transport;

namespace Skirmish.Client.Tests;

public sealed class FightersTests : SceneTest
{
    [Fact]
    public void The_list_scrolls_to_a_bought_fighter()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UIHallRoleInfo));
        Frames(3);
        var list = UIHallRoleInfo.Instance.Scroll;
        // Starts from a known scroll position, so that the purchase has to move the list.
        list.NormalizedPosition = default;
        var bought = RoleDataMgr.Instance.GetAllRoleDatas(Msg.ROLETYPE.Null, bNot: true)[0].ID;
        Server.Receive(Envelope.Wrap(new Msg.CSRspBuyRole { RoleId = bought }));
        Frames(2);
        var card = list.SceneNode.GetAllBelow<UIHallRoleInfoItem>().Single(card => card.RoleId == bought).SceneNode;
        // The card's negated Y is its distance from the top of the content, and subtracting the
        // offset gives its distance from the top of the visible part. A card at -700 with an
        // offset of 600 lies 100 below the edge, which must not exceed the height of the list.
        Assert.InRange(-card.LocalPosition.Y - list.Offset.Y, 0, list.SceneNode.Rectangle!.Size.Y);
    }

    [Fact]
    public void New_outfits_are_offered_for_use_even_for_fighters_on_trial()
    {
        Gallery.Open(nameof(UIHallRoleInfo));
        var fighter = RoleDataMgr.Instance.GetAllRoleDatas(Msg.ROLETYPE.Null, bNot: true)[0];
        // An end time 60 ahead of the server clock puts the fighter on trial without making it
        // owned.
        fighter.ExpEndTime = ServerClock.Instance.GetSvrTime() + 60;
        var outfit = SkinDataMgr.Instance.GetSkinListByRoleId(fighter.ID)[1].SkinId;
        UIShowQuickUse.Show(new Msg.Award { Type = Msg.ITEMTYPE.Skin, Para = { (int)outfit } });
        Assert.True(UIShowQuickUse.IsAsking);
        Frames(10);
        Pointers.Click(UIPopupDialog.Instance.SceneNode.GetAllBelow<Label>()
            .First(label => label.Text == Texts.Get("Skin_D_Close")).SceneNode);
        Assert.False(UIShowQuickUse.IsAsking);
    }

    // The buttons are all in the same place.
    [Fact]
    public void An_outfit_on_trial_is_for_sale_only_while_it_is_worn()
    {
        Gallery.Open(nameof(UIHallRoleInfoDetail));
        var card = Tables.ExperienceCards.Datas.First(card => card.Type == Msg.ITEMTYPE.SkinExperienceCard);
        Server.Receive(Envelope.Wrap(new Msg.CSRspUseExperienceCard { Id = card.Id, EndTime = ServerClock.Instance.GetSvrTime() + 60 }));
        UIHallRoleInfoDetail.ShowRoleSkin(card.TargetId);
        // The trial alone leaves only the button for wearing. Once the outfit is worn, that button
        // gives way to the one for buying.
        Assert.Equal((false, true, false), ShownButtons());
        Server.Receive(Envelope.Wrap(new Msg.CSRspDressSkin { Id = card.TargetId, RoleId = SkinIds.RoleOf(card.TargetId) }));
        Assert.Equal((true, false, false), ShownButtons());

        static (bool Buy, bool Wear, bool Upgrade) ShownButtons()
        {
            Frames(2);
            var page = UIHallRoleInfoDetail.Instance;
            // The buy button is judged by whether it exists, the other two by whether they are
            // active.
            return (page.Prices.SceneNode.GetBelow<UIBuyButton>() != null, page.BtnEquip.ActiveSelf, page.BtnUpgrade.ActiveSelf);
        }
    }

    [Fact]
    public void An_unknown_favourite_fighter_is_replaced_in_the_room()
    {
        Gallery.Open(nameof(UIHallNewPvpMath));
        Server.Receive(Envelope.Wrap(new Msg.CSRspPlayerDetailInfo { Base = new() { Id = "Pip" }, Stat = new() { MostUsedRole = 999 } }));
        Frames(20);
        var seats = UIHallNewPvpMath.Instance.SceneNode.GetAllBelow<UIRoomGridItem>();
        // Assert.All also passes for an empty list, so the seats have to be there first.
        Assert.NotEmpty(seats);
        Assert.All(seats, seat => Assert.NotNull(seat.Fighter.Fighter));
    }
}
