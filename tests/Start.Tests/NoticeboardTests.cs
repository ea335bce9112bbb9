namespace Skirmish.Client.Tests.Start;

/// <summary>The noticeboard with several players, including shared battles.</summary>
public sealed class NoticeboardTests : ServerTest
{
    private static readonly uint NeedLevel = Tables.CommonCfgInfo.CirclePublishNeedLevel;

    // Normally, new players cannot post.
    public NoticeboardTests() => Tables.CommonCfgInfo.CirclePublishNeedLevel = 1;

    private static MomentsMgr Moments => MomentsMgr.Instance;

    private static MomentsDataCell Newest => Moments.HotStates.States[0];

    [Fact]
    public void A_friends_post_appears_at_once_and_literally_and_replies_notify_them()
    {
        EnterHall("Wick");
        HallState.Go(HallMomentsState.Name, new MomentsTarget(eMomentsShowType.Hot, 0));
        Until(() => Moments.HotStates.States.Count > 0);

        var pip = ConnectFriend("pip");
        const string unusual = "<size=90>Hello</size> \u202Eolleh @Mom_10 {0}";
        pip.Send(new Msg.CSReqPublishCircleState { Content = unusual });
        Until(() => Newest.Owner == "pip");
        Until(() => VisibleTexts().Contains(unusual));

        Moments.ReqLike(Newest, like: true);
        Until(() => pip.Last<Msg.CSNTFCircleNotice>()?.Notice.Type == Msg.CIRCLENOTICE_TYPE.LikeState);
        Moments.ReqAddMessage(Newest.Number, 0, "Who is there?");
        Until(() => pip.Last<Msg.CSNTFCircleNotice>()?.Notice.Type == Msg.CIRCLENOTICE_TYPE.Message);

        pip.Send(new Msg.CSReqDeleteCircleState { Id = Newest.Number });
        Until(() => Newest.Owner != "pip");
    }

    [Fact]
    public void An_open_post_shows_new_likes_and_comments_at_once()
    {
        EnterHall("Wick");
        var (pip, ada) = (ConnectFriend("pip"), ConnectFriend("ada"));
        pip.Send(new Msg.CSReqPublishCircleState { Content = "Who took my marble?" });
        HallState.Go(HallMomentsState.Name, new MomentsTarget(eMomentsShowType.Hot, 0));
        Until(() => Moments.HotStates.States.Count > 0 && Newest.Owner == "pip");
        Frames(3);
        var detail = UIHallMoments.Instance.SceneNode.GetAllBelow<UIMomentsStateDetail>().First();
        detail.Show(Newest);

        ada.Send(new Msg.CSReqLikeCircleState { CircleId = Newest.Number, Like = true });
        UntilSoon(() => detail.Parts.TxtLikeCnt.Text == "1");
        for (var i = 0; i < 60; i++)
            ada.Send(new Msg.CSReqCircleStateLeaveMessage { CircleId = Newest.Number, Message = $"Not me. {i}" });
        Until(() => Newest.MsgCnt == 60);
        detail.IFMsg.Text = "Then who?";
        detail.IFMsg.Input.Submit.Raise("");
        Until(() => VisibleTexts().Contains("Then who?"));

        // Posts on a player's own page update, too.
        UIHallPlayerInfo.Show(PlayerInfoManager.Instance.GetPlayerInfo("pip"), ePlayerInfoShowType.States);
        Until(() => UIHallPlayerInfo.Instance.SceneNode.GetAllBelow<UIMomentsStateItem>().Any());
        pip.Send(new Msg.CSReqPublishCircleState { Content = "Found it." });
        UntilSoon(() => UIHallPlayerInfo.Instance.SceneNode.GetAllBelow<Label>().Any(label => label.Text == "Found it."));
    }

    [Fact]
    public void Further_comments_are_loaded_after_one_of_an_ignored_player()
    {
        EnterHall("Wick");
        var (pip, bob) = (ConnectFriend("pip"), ConnectFriend("bob"));
        SelfPlayerInfo.Instance.ReqAddToBlacklist("bob");
        pip.Send(new Msg.CSReqPublishCircleState { Content = "Who took my marble?" });
        HallState.Go(HallMomentsState.Name, new MomentsTarget(eMomentsShowType.Hot, 0));
        Until(() => Moments.HotStates.States.Count > 0 && Newest.Owner == "pip");
        bob.Send(new Msg.CSReqCircleStateLeaveMessage { CircleId = Newest.Number, Message = "Not me." });
        Until(() => Newest.MsgCnt == 1);
        for (var i = 0; i < 5; i++)
            pip.Send(new Msg.CSReqCircleStateLeaveMessage { CircleId = Newest.Number, Message = $"Who? {i}" });
        Until(() => Newest is { MsgCnt: 6, MsgList.Count: 3 });

        UIHallMoments.Instance.SceneNode.GetAllBelow<UIMomentsStateDetail>().First().Show(Newest);
        Until(() => Newest.MsgList.Count == 6);
    }

    [Fact]
    public void A_reply_to_a_deleted_comment_can_still_be_sent_as_a_comment()
    {
        EnterHall("Wick");
        var pip = ConnectFriend("pip");
        pip.Send(new Msg.CSReqPublishCircleState { Content = "Who took my marble?" });
        HallState.Go(HallMomentsState.Name, new MomentsTarget(eMomentsShowType.Hot, 0));
        Until(() => Moments.HotStates.States.Count > 0 && Newest.Owner == "pip");
        var detail = UIHallMoments.Instance.SceneNode.GetAllBelow<UIMomentsStateDetail>().First();
        detail.Show(Newest);
        pip.Send(new Msg.CSReqCircleStateLeaveMessage { CircleId = Newest.Number, Message = "I have a suspicion." });
        Until(() => VisibleTexts().Contains("I have a suspicion."));

        Pointers.Click(detail.SceneNode.GetAllBelow<Label>().First(label => label.Text == "I have a suspicion.").SceneNode);
        detail.IFMsg.Text = "Who?";
        pip.Send(new Msg.CSReqCircleStateRemoveMessage { CircleId = Newest.Number, LeaveMessageId = 1 });
        Until(() => Newest.MsgCnt == 0);
        for (var i = 0; i < 2; i++)
        {
            detail.IFMsg.Input.Submit.Raise("");
            WaitForReplies();
        }
        Assert.Equal(("Who?", ""), (Newest.MsgList.Single().Content, detail.IFMsg.Text));
    }

    [Fact]
    public void The_replay_of_a_posted_battle_returns_to_the_post()
    {
        var state = PostBattle();

        Watch(state);
        Until(() => UIHallMoments.HasInstance && IsOpen(UIHallMoments.Instance, state));

        HallState.Go(HallMainState.Name);
        UIHallPlayerInfo.Show(SelfPlayerInfo.Instance.PlayerInfo, ePlayerInfoShowType.States);
        Frames(5);
        Watch(state);
        Until(() => UIHallPlayerInfo.HasInstance && IsOpen(UIHallPlayerInfo.Instance, state));
    }

    [Fact]
    public void Results_are_shown_after_a_replay_if_the_players_battle_ended_meanwhile()
    {
        var state = PostBattle();

        HallState.Go(HallMainState.Name);
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeRank);
        Until(() => BattleRunState.IsInstanceActive && GameStuff.CurrentFrame > 10);
        HallState.ProcessEnterHall();
        HallState.Go(HallMomentsState.Name, new MomentsTarget(eMomentsShowType.MyMoments, 0));
        Frames(5);
        Watch(state, meanwhile: () =>
        {
            ServerHost.Instance.Server!.Battles.ForEach(battle => battle.EndNow());
            Until(() => HallEvalState.EvalData != null);
        });
        Until(() => UIBattleResultTeam.HasInstance);
    }

    private MomentsDataCell PostBattle()
    {
        EnterHall("Wick");
        var battle = 0u;
        SelfPlayerInfo.Instance.BattleSettledCallback.Add(result => battle = result.Result.PvpId);
        Press("Hall_Play");
        PlayBattle();
        Moments.ReqPub("Watch the corner.", battle);
        HallState.Go(HallMomentsState.Name, new MomentsTarget(eMomentsShowType.MyMoments, 0));
        Until(() => Moments.MyMoments.States.Exists(state => state.CanReplay));
        return Moments.MyMoments.States.Find(state => state.CanReplay)!;
    }

    private void Watch(MomentsDataCell state, Action? meanwhile = null)
    {
        MomentsReplay.ConfirmAndPlay(state);
        UIPopupDialog.Instance.Btn1.Click.Raise(default!);
        Until(() => GameStuff.GameContext is { Started: true, CreateInfo.IsReplay: true });
        meanwhile?.Invoke();
        BattleState.ProcessLeaveBattle();
    }

    private static bool IsOpen(Component screen, MomentsDataCell state) =>
        screen.SceneNode.GetAllBelow<UIMomentsStateDetail>().Any(detail => detail.Data == state);

    private static IEnumerable<string> VisibleTexts() =>
        UIHallMoments.Instance.SceneNode.GetAllBelow<Label>().Select(label => label.Text);

    public override void Dispose()
    {
        Tables.CommonCfgInfo.CirclePublishNeedLevel = NeedLevel;
        base.Dispose();
    }
}
