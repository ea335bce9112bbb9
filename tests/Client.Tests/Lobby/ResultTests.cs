using Skirmish.Client.Tests.Start;
using Skirmish.Backend;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Lobby;

/// <summary>The result screens after a battle.</summary>
public sealed class ResultTests : ServerTest
{
    private static IEnumerable<BattleShare> Shares => SceneNode.Roots.SelectMany(root => root.GetAllBelow<BattleShare>());

    [Fact]
    public void One_click_shows_all_rewards_of_a_battle_which_match_the_main_screen()
    {
        EnterHall("Wick");
        var money = SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money);
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeRank);
        Until(() => GameStuff.GameContext is { Started: true });
        EndBattleNow();
        Until(() => SkipResultBanner() || UIBattleResultTeam.HasInstance);
        Until(() => UIBattleResultTeam.HasInstance);
        Frames(2);
        foreach (var tab in UIBattleResultTeam.Instance.Tabs.Btns.Where(tab => tab.SceneNode.Active))
            Pointers.Click(tab.SceneNode);
        Press("Result_On");
        Until(() => UIBattleAwardExt.HasInstance);
        Frames(2);

        var page = UIBattleAwardExt.Instance;
        Assert.False(page.ObjBtns.ActiveSelf);
        Pointers.Click(page.ObjSkip);
        Frames(10);
        Assert.True(page.ObjBtns.ActiveSelf);
        var gained = SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money) - money;
        Assert.True(gained > 0);
        Assert.Contains($"+{gained}", page.SceneNode.GetAllBelow<Label>().Select(label => label.Text));

        Press("Hall_Back");
        Until(() => UIHallMain.IsVisable);
        Frames(2);
        Assert.Equal(Util.NumberToString(money + gained), UIHallMain.Instance.SceneNode.GetBelow<CurrencyCounter>()!.Value.Text);
    }

    [Fact]
    public void Results_do_not_suggest_players_who_are_already_followed()
    {
        var row = FindOtherPlayer();
        SelfPlayerInfo.Instance.ReqFollow(Neighbours.Instance.People.First(friend => friend.Name == row.TxtName.Text).Id);
        Until(() => SelfPlayerInfo.Instance.FollowList.Any(
            id => PlayerInfoManager.Instance.GetPlayerInfo(id).UserName == row.TxtName.Text));
        Frames(2);
        Assert.False(row.BtnFollow.SceneNode.Active);
    }

    [Fact]
    public void The_results_show_the_league_rank_of_all_players()
    {
        var row = FindOtherPlayer();
        Pointers.Click(UIBattleResultTeam.Instance.Tabs.Btns[1].SceneNode);
        var dan = DanDataMgr.Instance.GetDanDataByScore(
            Neighbours.Instance.People.First(friend => friend.Name == row.TxtName.Text).Score)!;
        Frames(2);
        Pointers.Press(Canvas.PixelOf(row.ImgDan.SceneNode));
        Pointers.Release(Canvas.PixelOf(row.ImgDan.SceneNode));
        Assert.Contains(dan.BaseData.Name, UIPopupTips.Instance.TxtItemContents.Select(text => text.Text));
    }

    [Fact]
    public void A_late_rejection_does_not_change_another_page_of_the_results()
    {
        var row = FindOtherPlayer();
        ServerHost.Instance.Enabled = false;
        Pointers.Click(row.BtnFollow.SceneNode);
        Pointers.Click(UIBattleResultTeam.Instance.Tabs.Btns[1].SceneNode);
        Assert.False(row.BtnFollow.SceneNode.Active);
        var rejection = new CSTcpMsg();
        rejection.Head.MsgId = Msg.CSMsgID.RspFollowPlayer;
        rejection.Rsp.ErrCode = Msg.RESULT.Fail;
        Server.Receive(rejection);
        Frames(2);
        Assert.False(row.BtnFollow.SceneNode.Active);
    }

    private UIBattleResultItem FindOtherPlayer()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        EndBattle();
        Frames(5);
        return UIBattleResultTeam.Instance.SceneNode.GetAllBelow<UIBattleResultItem>().First(row => row.BtnFollow.SceneNode.Active);
    }

    [Fact]
    public void A_battle_can_be_shared_once_from_its_final_banner()
    {
        EnterHall("Wick");
        var account = ServerHost.Instance.Server!.Store.Get<Account>(SelfPlayerInfo.Instance.UserId);
        account.Login.Base.Lvl = Tables.CommonCfgInfo.CirclePublishNeedLevel;
        LogInAgain();
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeRank);
        Until(() => GameStuff.GameContext is { Started: true });
        EndBattleNow();
        Until(() => Shares.Any(share => share.ObjShare.Active));

        Pointers.Click(Shares.First().ObjShare);
        Until(() => UIPopupPublishState.HasInstance);
        Frames(2);
        Press("Mom_15");
        Until(() => !UIPopupPublishState.HasInstance);
        Frames(2);
        Assert.DoesNotContain(Shares, share => share.ObjShare.Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_offer_disappears_from_the_results_when_it_is_bought(bool isAfterDefeats)
    {
        EnterHall("Wick");
        var server = ServerHost.Instance.Server!;
        var login = server.Players.Single().Login;
        login.StreakFailPackage = new() { CanBuyPackage = isAfterDefeats, PackageEndTime = server.Now + 100 };
        login.CupPackage = new() { CupPackage = 2, PackageEndTime = server.Now + 100 };
        LogInAgain();
        UIBattleAwardExt.CreateInstance();
        var offer = UIBattleAwardExt.Instance.Offer;
        offer.Show(new() { CanBuyStreakFailPackage = isAfterDefeats, CupPackage = 2 });
        Frames(3);
        Assert.True(offer.SceneNode.Active);

        if (isAfterDefeats)
            ShopMgr.Instance.ReqBuyMallGift(ShopMgr.Instance.LossStreakOffer!.SID, Msg.ITEMTYPE.Diamond, 1);
        else
        {
            PayManager.Instance.StartPay(ShopMgr.Instance.DanGiftData!);
            Until(() => UIPlayMoney.HasInstance);
            Frames(2);
            Press("PlayMoney_Take");
        }
        UntilSoon(() => !offer.SceneNode.Active);
    }

    [Fact]
    public void Eliminated_players_can_leave_with_their_rewards_and_play_again()
    {
        EnterHall("Wick");
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeEscapeKill);
        Until(() => GameStuff.GameContext is { Started: true });
        Frames(5);
        var (clientBattle, serverBattle) = (GameStuff.GameContext!, ServerHost.Instance.Server!.Battles[0].Battle!);
        clientBattle.SetPlayerFinish(GameStuff.HostPlayer!);
        BattleHost.RunIsolated(() => serverBattle.SetPlayerFinish(serverBattle.PlayerMgr.GetPlayer(clientBattle.CreateInfo.HostPlayerId)!));
        Until(() => UIBattlePlayerFinish.HasInstance);
        Frames(2);
        Pointers.Click(UIBattlePlayerFinish.Instance.ContinueNode);
        Until(() => UIBattleAwardExt.HasInstance && UIBattleAwardExt.Instance.ObjBtns.ActiveSelf);
        Assert.Equal(Texts.Get("Result_Place", 12), UIBattleAwardExt.Instance.Outcome.Words.Text);
        Press("Hall_Back");
        Until(() => UIHallMain.IsVisable);
        Frames(2);
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.Normal);
        Until(() => UIMapVote.HasInstance || GameStuff.GameContext is { Started: true });
    }

    [Fact]
    public void A_finished_season_is_reviewed_on_the_main_screen()
    {
        EnterHall("Wick");
        var season = SelfPlayerInfo.Instance.PlayerInfo.CurrentSeason;
        var played = new Msg.CSDTRankSeasonInfo { CompetitionCnt = 4, CompetitionWinCnt = 3, MaxMMR = 480 };
        Server.Receive(Envelope.Wrap(new Msg.CSNtfPvpStatus
        {
            Status = 1, Lvl = 1, Stat = new() { CurSeason = season, SeasonInfo = { [season] = played } },
        }));
        Server.Receive(Envelope.Wrap(new Msg.CSNtfRankSeasonEval { Index = season }));
        Until(() => UIRankSeasonEval.HasInstance);
        Assert.Equal(DanDataMgr.Instance.GetDanName(4), UIRankSeasonEval.Instance.DanTxt.Text);

        // The popup stays until the server has replied. This server has no finished season.
        Frames(10);
        Press("Result_On");
        Frames(30);
        Assert.True(UIRankSeasonEval.HasInstance);

        // The same after a lost connection.
        LogInAgain();
        Press("Result_On");
        Assert.False(UIRankSeasonEval.HasInstance);
    }

    [Fact]
    public void Every_leaderboard_contains_neighbours_and_a_link_to_its_activity()
    {
        EnterHall("Wick");
        HallState.Go(HallRankState.Name);
        Until(() => UIRanking.HasInstance);
        Frames(2);
        var screen = UIRanking.Instance;
        foreach (var tab in screen.Tabs.Btns)
        {
            Pointers.Click(tab.SceneNode);
            Until(() => screen.Blocks[0].TxtName.Text != "");
        }
        Until(() => screen.Corps.Rows.SceneNode.GetAllBelow<UIRankingCorpsRowItem>().Any());
        Pointers.Click(screen.Tabs.Btns[1].SceneNode);
        Press("Rank_Fame");
        Until(() => UIRankHallOfFame.HasInstance && UIRankHallOfFame.Instance.FamousPlayerItems[0].Player.UserId != "");
        UIRankHallOfFame.Instance.Close();
        Frames(2);
        Press("Rank_Climb");
        Until(() => !UIRanking.HasInstance);
    }
}
