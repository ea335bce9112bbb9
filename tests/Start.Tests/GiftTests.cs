using Skirmish.Backend;

namespace Skirmish.Client.Tests.Start;

public sealed class GiftTests : ServerTest
{
    private const int Charm = 1;

    private static GameServer Server => ServerHost.Instance.Server!;

    [Fact]
    public void A_charm_from_a_letter_can_be_given_to_a_friend_who_needs_it()
    {
        EnterHall("Wick");
        var (ada, userId) = (ConnectFriend("ada"), SelfPlayerInfo.Instance.UserId);
        HallState.Go(HallEmailState.Name);
        Frames(3);
        Mail.Send(Server, Server.Store.Get<Account>(userId), "For you", "It was behind the clock.", Pieces(2));
        UntilSoon(() => UIEmail.Instance.SceneNode.GetAllBelow<Label>().Any(label => label.Text == "For you"));

        // Attachments can still be claimed after a letter was read.
        EmailDataMgr.Instance.GetEmailList(eEmailType.System).ForEach(EmailDataMgr.Instance.ReqReadEmail);
        Until(() => EmailDataMgr.Instance.GetEmailList(eEmailType.System).TrueForAll(letter => letter.MarkRead));
        Frames(2);
        Press("Email_TakeAll");
        Until(() => RuneDataMgr.Instance.GetRuneDataById(Charm)?.ChipCount >= 2);
        UIMenuManager.CloseAll();

        Purse.Give(Server.Store.Get<Account>("ada").Login, Pieces(1));
        ada.Send(new Msg.CSReqFollowPlayer { Id = userId });
        ada.Send(new Msg.CSReqRequestCrystal { CrystalId = Charm, Count = 9 });
        SelfPlayerInfo.Instance.ReqFollow("ada");
        Until(() => SelfPlayerInfo.Instance.MutualList.Contains("ada"));
        HallState.Go(HallFriendsState.Name);
        Until(() => UIFriends.HasInstance && Request != null);
        var pieces = RuneDataMgr.Instance.GetRuneDataById(Charm)!.ChipCount;
        Pointers.Click(Request!.BtnGive);
        UntilSoon(() => ada.Last<Msg.CSNtfDonateCrystal>()?.Donator == userId);
        Until(() => RuneDataMgr.Instance.GetRuneDataById(Charm)!.ChipCount == pieces - 1 && Request == null);
    }

    [Fact]
    public void Only_claimed_letters_are_marked_as_read()
    {
        EnterHall("Wick");
        HallState.Go(HallEmailState.Name);
        Frames(3);
        for (var i = 0; i < 2; i++)
            Mail.Send(Server, Server.Store.Get<Account>(SelfPlayerInfo.Instance.UserId), "For you", "It was behind the clock.", Pieces(2));
        Until(() => Letters.Count(letter => letter.Title == "For you") == 2);
        Frames(2);
        Press("Email_TakeAll");
        Until(() => UIPopupManager.Instance.PopupList.Count > 0);
        HallState.GoBack();
        Assert.Contains(Letters, letter => letter.IsGot);
        Assert.Contains(Letters, letter => letter.CanGet);
        Assert.All(Letters, letter => Assert.Equal(letter.CanGet, !letter.MarkRead));
    }

    [Fact]
    public void All_letters_can_be_claimed_quickly_and_their_money_flies_at_the_end()
    {
        const int count = 30;
        EnterHall("Wick");
        HallState.Go(HallEmailState.Name);
        Frames(3);
        for (var i = 0; i < count; i++)
            Mail.Send(Server, Server.Store.Get<Account>(SelfPlayerInfo.Instance.UserId), "For you", "It was behind the clock.", Money(10));
        Until(() => Letters.Count(letter => letter.Title == "For you") == count);
        Frames(2);
        var gold = SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Money);
        var (before, start) = (gold.ShowValue, Clock.Time);
        Press("Email_TakeAll");
        Until(() =>
        {
            Assert.False(UIPopupAward.HasInstance && UIPopupAwardGold.HasInstance);
            if (UIPopupAward.HasInstance)
                Press("Common_Get");
            return UIPopupAwardGold.HasInstance;
        });
        Assert.InRange(Clock.Time - start, 0, count);
        Assert.DoesNotContain(Letters, letter => letter.CanGet);
        Assert.Equal(before, gold.ShowValue);
        Until(() => !UIPopupAwardGold.HasInstance);
        Assert.Equal(gold.Value, gold.ShowValue);
    }

    [Fact]
    public void Coins_of_an_earlier_letter_do_not_fly_over_the_next_award()
    {
        EnterHall("Wick");
        HallState.Go(HallEmailState.Name);
        Frames(3);
        var gold = SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Money);
        UIPopupAwardGold.ShowGold(100, Vector3.Zero);
        Frames(10);
        Assert.NotEqual(gold.Value, gold.ShowValue);
        Press("Email_TakeAll");
        Until(() => UIPopupAward.HasInstance);
        Assert.False(UIPopupAwardGold.HasInstance);
        UIMenuManager.CloseAll();
        Assert.Equal(gold.Value, gold.ShowValue);
    }

    [Fact]
    public void Gifts_of_charms_are_still_listed_after_a_reconnection()
    {
        EnterHall("Wick");
        var runes = RuneDataMgr.Instance;
        Purse.Give(Server.Store.Get<Account>(SelfPlayerInfo.Instance.UserId).Login, Pieces(1));
        LogInAgain();
        runes.ReqBlagRune(Charm, 5);
        Until(() => runes.CurGotCount == 2);
        var (helpers, maxCount) = (runes.NewGives.Count, runes.CanBlagMaxCount);
        LogInAgain();
        Until(() => runes.CurGotCount == 2);
        Assert.Equal((helpers, maxCount), (runes.NewGives.Count, runes.CanBlagMaxCount));
    }

    private static List<EmailData> Letters => EmailDataMgr.Instance.GetEmailList(eEmailType.System);

    private static UIFriendsItem? Request => UIFriends.Instance.SceneNode.GetAllBelow<UIFriendsItem>()
        .FirstOrDefault(row => row.BtnGive.Active);

    private static Msg.Award Money(int count) => new() { Type = Msg.ITEMTYPE.Money, Para = { count } };

    private static Msg.Award Pieces(int count) => new() { Type = Msg.ITEMTYPE.Crystal, Para = { Charm, count } };
}
