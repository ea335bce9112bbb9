using Skirmish.Lobby;
using Skirmish.Transport;

namespace Skirmish.Client.Tests;

public class AwardTests : SceneTest
{
    private const uint Tin = 1;
    private const uint SewingBox = 2;

    private static PlayerAttr Gold => SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Money);

    public AwardTests()
    {
        Localization.CreateInstance();
        LobbyHost.Ui = new LobbyUi();
        LobbyHost.Start();
    }

    [Fact]
    public void Awards_are_shown_in_order_and_chests_are_opened()
    {
        ReceiveAwards(Money(5), Money(6, Tin), Money(7, Tin), Money(8), Money(9), Money(10, SewingBox));
        Assert.Equal(45, Gold.Value);

        var shown = new List<string>();
        for (var press = 0; press < 60 && UIShowAwards.HasInstance; press++)
        {
            var text = UIPopupChestAward.HasInstance ? $"chest {UIPopupChestAward.Instance.Stage.TxtCount.Text}"
                : UIPopupAward.HasInstance ? UIPopupAward.Instance.Stage.TxtCount.Text : "";
            if (text != shown.LastOrDefault() && text.Any(char.IsDigit))
                shown.Add(text);
            Press();
        }
        Assert.Equal(["× 5", "chest × 13", "× 17", "chest × 10"], shown);
        Assert.Empty(UIPopupManager.Instance.PopupList);
    }

    [Fact]
    public void Awards_are_shown_after_a_dialog_was_closed()
    {
        UIPopupDialog.OpenYesNo(null, "Tea?");
        Wait(1);
        Pointers.Click(UIPopupDialog.Instance.Btn1.SceneNode);
        Assert.False(UIPopupDialog.IsVisable);
        ReceiveAwards(Money(5));
        Frames(2);
        Assert.True(UIPopupAward.HasInstance);
    }

    [Fact]
    public void A_new_passport_level_counts_even_if_its_animation_is_closed_early()
    {
        Server.Receive(Envelope.Wrap(new Msg.CSNtfUpgradeBattleStage { Lvl = 2, Medal = 3 }));
        UIPopupBPLvUp.ShowLvUp(BattlePassportMgr.Instance.LevelUp);
        Frames(2);
        UIPopupManager.CloseTopmost();
        Assert.Equal((2u, 3u), (BattlePassportMgr.Instance.CurLv, BattlePassportMgr.Instance.CurMedalCnt));
    }

    [Fact]
    public void One_click_skips_all_awards()
    {
        ReceiveAwards(Money(5), new() { Type = Msg.ITEMTYPE.Role, Para = { 12 } }, new() { Type = Msg.ITEMTYPE.Expression, Para = { 2 } });
        Frames(3);
        Pointers.Click(UIPopupAward.Instance.BtnSkip.SceneNode);
        Frames(3);
        Assert.False(UIPopupAward.HasInstance || UIShowAwards.HasInstance);
    }

    [Fact]
    public void The_replacement_of_a_duplicate_is_shown_automatically()
    {
        ReceiveAwards(new Msg.Award { Type = Msg.ITEMTYPE.Expression, Para = { 2, 2 } }, Money(200));
        Frames(3);
        Assert.Equal(Texts.Get("PA_HasExpression"), UIPopupAward.Instance.TxtPrompt.Text);
        Wait(3);
        Assert.Equal("× 200", UIPopupAward.Instance.Stage.TxtCount.Text);
    }

    [Fact]
    public void Random_bonuses_of_a_purchase_are_shown_separately()
    {
        Server.Receive(Envelope.Wrap(new Msg.CSRspBuyPiece { Awards = { Patches(15) }, LotteryAwards = { Patches(5) } }));
        foreach (var (count, isGift) in new[] { ("× 15", false), ("× 5", true) })
        {
            Frames(3);
            var popup = UIPopupAward.Instance;
            Assert.Equal((count, isGift), (popup.Stage.TxtCount.Text, popup.ObjGive.ActiveSelf));
            Press();
            Press();
        }
        Assert.False(UIShowAwards.HasInstance);
    }

    [Fact]
    public void Closing_an_award_with_Escape_still_offers_to_equip_it()
    {
        var pillow = Tables.Expressions.Datas.First(row => row.Type == Msg.ITEMTYPE.GravestoneSkin);
        ReceiveAwards(new Msg.Award { Type = pillow.Type, Para = { (int)pillow.Id } }, Money(5));
        Frames(3);
        Keyboard.Press(Key.Escape);
        Keyboard.Release(Key.Escape);
        Frames(3);
        Assert.Equal((false, true, true), (UIPopupAward.HasInstance, UIPopupDialog.IsVisable, UIShowAwards.HasInstance));
    }

    [Fact]
    public void The_next_award_waits_until_the_previous_one_is_equipped()
    {
        var pillow = Tables.Expressions.Datas.First(row => row.Type == Msg.ITEMTYPE.GravestoneSkin);
        ReceiveAwards(new Msg.Award { Type = pillow.Type, Para = { (int)pillow.Id } }, Money(5, Tin));
        Frames(3);
        Until(() =>
        {
            if (UIPopupAward.HasInstance)
                Press();
            return UIPopupDialog.IsVisable;
        });
        var answer = (Action?)null;
        LobbyHost.Link = new SlowLink(noReply => answer = noReply);
        Frames(5);
        Pointers.Click(UIPopupDialog.Instance.Btn1.SceneNode);
        Frames(5);
        Assert.False(UIPopupDialog.IsVisable || UIPopupChestAward.HasInstance);
        answer!();
        Frames(2);
        Assert.True(UIPopupChestAward.HasInstance);
    }

    [Fact]
    public void A_random_fighter_is_revealed_after_an_animation()
    {
        var ticket = new Msg.Award { Type = Msg.ITEMTYPE.RandRoleTicket, Para = { 1 } };
        ReceiveAwards(ticket, new Msg.Award { Type = Msg.ITEMTYPE.Role, Para = { 13 } }, ticket);
        UIPopupAward.ShowMonthCard(bRenew: false, endTime: 0);
        Frames(3);
        Assert.True(UIPopupAward.Instance.RandomRoleIcon.SceneNode.ActiveSelf);
        Wait(4);
        Assert.Equal((false, 13u), (UIPopupAward.Instance.RandomRoleIcon.SceneNode.ActiveSelf, UIPopupAward.Instance.Stage.Fighter.Role));

        // A ticket that is not followed by a fighter is shown like other awards.
        Until(() =>
        {
            Press();
            return !UIPopupAward.HasInstance;
        });
    }

    [Fact]
    public void Counters_follow_the_flying_coins_and_are_correct_after_an_interruption()
    {
        ReceiveAwards(Money(25));
        Assert.Equal((25, 0), (Gold.Value, Gold.ShowValue));
        UIPopupAward.DestroyInstance();
        UIShowAwards.DestroyInstance();
        Assert.Equal(25, Gold.ShowValue);

        UIPopupAwardGold.ShowGold(25, Vector3.Zero);
        Assert.Equal(0, Gold.ShowValue);
        Wait(0.95f);
        Assert.InRange(Gold.ShowValue, 12, 24);
        Wait(3);
        Assert.Equal((25, false), (Gold.ShowValue, UIPopupAwardGold.HasInstance));

        UIPopupAwardGold.ShowGold(25, Vector3.Zero);
        UIPopupAwardGold.DestroyInstance();
        Assert.Equal(25, Gold.ShowValue);
    }

    [Fact]
    public void Dewdrops_fly_after_the_coins_and_update_their_counter()
    {
        var drops = SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Diamond);
        ReceiveAwards(Money(25), new Msg.Award { Type = Msg.ITEMTYPE.Diamond, Para = { 30 } });
        Frames(3);
        Pointers.Click(UIPopupAward.Instance.BtnSkip.SceneNode);
        Wait(1.6f);
        Assert.Equal((25, 0), (Gold.ShowValue, drops.ShowValue));
        Wait(3);
        Assert.Equal((25, 30, false), (Gold.ShowValue, drops.ShowValue, UIShowAwards.HasInstance));
    }

    [Fact]
    public void Short_messages_do_not_overlap_an_award()
    {
        ReceiveAwards(Money(5));
        LobbyHost.Ui.Tip("Thank you!");
        Frames(3);
        var (tip, button) = (UIPopupTips.Instance.ObjGen, UIPopupAward.Instance.BtnSkip.SceneNode);
        Assert.InRange(tip.Point(new(0, tip.Rectangle!.Rect.Max.Y, 0)).Y, -1000, button.Point(new(0, button.Rectangle!.Rect.Min.Y, 0)).Y);
    }

    [Fact]
    public void Shared_cards_contain_a_link_to_the_game_if_it_has_a_website()
    {
        var channels = GlobalConfig.Instance.DcCfgs;
        try
        {
            foreach (var page in new[] { "", "https://example.org/skirmish" })
            {
                UIShare.DestroyInstance();
                GlobalConfig.Instance.DcCfgs = [new() { ShareUrl = page }];
                Assert.Equal(page != "", UIShare.ShowPopup().QrNode.ActiveSelf);
            }
            Assert.Equal(UIShare.Instance.RIQRCode.Sprite!.Texture.Width, UIShare.Instance.RIQRCode.Sprite.Texture.Height);
        }
        finally
        {
            GlobalConfig.Instance.DcCfgs = channels;
        }
    }

    public override void Dispose()
    {
        UIMenuManager.CloseAll();
        LobbyHost.Stop();
        base.Dispose();
    }

    private sealed class SlowLink(Action<Action> send) : ILobbyLink
    {
        public void Send(CSTcpMsg msg, Action noReply) => send(noReply);
    }

    private static Msg.Award Money(int count, uint chest = 0) => new() { Type = Msg.ITEMTYPE.Money, Para = { count }, BoxId = chest };

    private static Msg.Award Patches(int count) => new() { Type = Msg.ITEMTYPE.SkinPiece, Para = { count } };

    private static void ReceiveAwards(params ReadOnlySpan<Msg.Award> awards) =>
        Server.Receive(Envelope.Wrap(new Msg.CSRspGetMailAward { Awards = { awards.ToArray() } }));

    private static void Press()
    {
        if (UIPopupChestAward.HasInstance)
            Pointers.Click(UIPopupChestAward.Instance.SceneNode.GetAllBelow<Button>().First().SceneNode);
        else if (UIPopupAward.HasInstance)
            Pointers.Click(UIPopupAward.Instance.SceneNode.GetAllBelow<Button>().First().SceneNode);
        Frames(2);
    }

    private static void Wait(float seconds)
    {
        for (var end = Clock.Time + seconds; Clock.Time < end;)
            Frames(1);
    }
}
