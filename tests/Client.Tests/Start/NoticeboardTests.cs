namespace Skirmish.Client.Tests.Start;

/// <summary>The noticeboard among people, from a battle to its being watched by everybody.</summary>
public sealed class NoticeboardTests : HomeTest
{
    private static readonly uint NeedLevel = Tables.CommonCfgInfo.CirclePublishNeedLevel;

    // Newcomers only read.
    public NoticeboardTests() => Tables.CommonCfgInfo.CirclePublishNeedLevel = 1;

    private static MomentsMgr Moments => MomentsMgr.Instance;

    private static MomentsDataCell Newest => Moments.HotStates.States[0];

    [Fact]
    public void What_a_friend_pins_up_is_there_at_once_word_for_word_and_he_hears_what_others_say()
    {
        EnterHall("Wick");
        HallState.Go(HallMomentsState.Name, new MomentsSpot(eMomentsShowType.Hot, 0));
        Until(() => Moments.HotStates.States.Count > 0);

        var pip = Welcome("pip");
        const string odd = "<size=90>Hello</size> \u202Eolleh @Mom_10 {0}";
        pip.Ask(new Msg.CSReqPublishCircleState { Content = odd });
        Until(() => Newest.Owner == "pip");
        Until(() => Written().Contains(odd));

        Moments.ReqLike(Newest, like: true);
        Until(() => pip.Last<Msg.CSNTFCircleNotice>()?.Notice.Type == Msg.CIRCLENOTICE_TYPE.LikeState);
        Moments.ReqAddMessage(Newest.Number, 0, "Who is there?");
        Until(() => pip.Last<Msg.CSNTFCircleNotice>()?.Notice.Type == Msg.CIRCLENOTICE_TYPE.Message);

        pip.Ask(new Msg.CSReqDeleteCircleState { Id = Newest.Number });
        Until(() => Newest.Owner != "pip");
    }

    [Fact]
    public void A_battle_is_pinned_up_watched_by_everybody_and_leads_back_to_its_notice()
    {
        EnterHall("Wick");
        var battle = 0u;
        SelfPlayerInfo.Instance.BattleSettledCallback.Add(result => battle = result.Result.PvpId);
        Press("Hall_Play");
        PlayBattle();
        Moments.ReqPub("Watch the corner.", battle);
        HallState.Go(HallMomentsState.Name, new MomentsSpot(eMomentsShowType.MyMoments, 0));
        Until(() => Moments.MyMoments.States.Exists(state => state.CanReplay));
        var state = Moments.MyMoments.States.Find(state => state.CanReplay)!;

        Watch(state);
        Until(() => UIHallMoments.HasInstance && IsOpen(UIHallMoments.Instance, state));

        HallState.Go(HallMainState.Name);
        UIHallPlayerInfo.Show(SelfPlayerInfo.Instance.PlayerInfo, ePlayerInfoShowType.States);
        Frames(5);
        Watch(state);
        Until(() => UIHallPlayerInfo.HasInstance && IsOpen(UIHallPlayerInfo.Instance, state));
    }

    private void Watch(MomentsDataCell state)
    {
        MomentsReplay.Ask(state);
        UIPopupDialog.Instance.Btn1.Click.Raise(default!);
        Until(() => GameStuff.GameContext is { Started: true, CreateInfo.IsReplay: true });
        BattleState.ProcessLeaveBattle();
    }

    private static bool IsOpen(Component screen, MomentsDataCell state) =>
        screen.SceneNode.GetAllBelow<UIMomentsStateDetail>().Any(detail => detail.Data == state);

    private static IEnumerable<string> Written() =>
        UIHallMoments.Instance.SceneNode.GetAllBelow<Label>().Select(label => label.Text);

    public override void Dispose()
    {
        Tables.CommonCfgInfo.CirclePublishNeedLevel = NeedLevel;
        base.Dispose();
    }
}
