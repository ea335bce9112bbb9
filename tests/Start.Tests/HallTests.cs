using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Start;

/// <summary>The lobby's screens without a server.</summary>
public sealed class HallTests : SceneTest
{
    public HallTests()
    {
        Display.Size = new(960, 540);
        Boot.CreateInstance();
        new SceneNode("Lobby").Add<SampleLobby>();
        SelfPlayerInfo.Instance.TeamInfo.ClearTeam();
        LobbyHost.Navigator = HallState.CreateInstance();
        HallState.Instance!.OnEnterState(null);
        UIMapVote.DestroyInstance();
        Frames(3);
    }

    [Fact]
    public void Escape_closes_the_last_opened_screen_and_quits_from_the_main_screen()
    {
        HallState.Go(HallEmailState.Name);
        Frames(20);
        UIPopupEmail.Show(EmailDataMgr.Instance.GetEmailList(eEmailType.System)[0]);
        Frames(2);
        Press(Key.Escape);
        Assert.Equal((false, true), (UIPopupEmail.HasInstance, UIEmail.HasInstance));
        Press(Key.Escape);
        Assert.Equal((false, true), (UIEmail.HasInstance, UIHallMain.IsVisable));
        Press(Key.Escape);
        Assert.Equal(Texts.Get("ConfirmAppQuit"), UIPopupDialog.Instance.Msg.Text);
        Press(Key.Escape);
        Assert.False(UIPopupDialog.IsVisable);
    }

    [Fact]
    public void Leaving_a_screen_closes_its_popups()
    {
        UIPopupDialog.Open1(null, "Tea?");
        HallState.Go(HallEmailState.Name);
        Frames(2);
        Assert.False(UIPopupDialog.IsVisable);
    }

    [Fact]
    public void A_closed_noticeboard_opens_at_the_reactions_and_can_be_left()
    {
        SelfPlayerInfo.Instance.Login(new() { Id = "You", UsrName = "You", Circle = new() { Open = false } });
        HallState.Go(HallMomentsState.Name);
        Frames(3);
        UIHallMoments.Instance.Pages.Tabs.TabClickEvent.Raise((int)eMomentsShowType.Relation);
        Frames(3);
        Assert.True(UIFriends.HasInstance);
        Press(Key.Escape);
        Assert.Equal(eMomentsShowType.Message, UIHallMoments.Instance.Target.Page);
        Press(Key.Escape);
        Assert.True(UIHallMain.IsVisable);

        HallState.Go(HallMomentsState.Name, new PageTarget((int)eMomentsShowType.Hot));
        Assert.Equal(eMomentsShowType.Message, UIHallMoments.Instance.Target.Page);
    }

    [Fact]
    public void Marquee_messages_scroll_one_after_the_other()
    {
        ChatMgr.Instance.AddMarquee(1, ServerClock.Instance.GetSvrTime() + 3, "Buns!", 5);
        Frames(30);
        var marquee = UIHallMain.Instance.SceneNode.GetBelow<UIMarquee>()!;
        Assert.Equal((true, "Buns!"), (marquee.ObjMarquee.ActiveSelf, marquee.TxtMarqueeMsg.Text));
        Frames(700);
        Assert.Equal((false, false), (marquee.ObjMarquee.ActiveSelf, ChatMgr.Instance.IsMarqueeShowing));
    }

    [Fact]
    public void The_menu_opens_the_settings_which_return_to_it()
    {
        Click(UIHallMain.Instance.Menu.Parent!);
        Click(UIPopupButtonMenu.Instance.BtnRoot.GetAllBelow<Button>().First().SceneNode);
        Assert.Equal((true, false), (UISettings.HasInstance, UIHallMain.IsVisable));
        Click(UISettings.Instance.SceneNode.GetAllBelow<Button>().First().SceneNode);
        Assert.Equal((false, true), (UISettings.HasInstance, UIHallMain.IsVisable));

        static void Click(SceneNode button)
        {
            Pointers.Click(button);
            Frames(2);
        }
    }

    [Fact]
    public void A_survey_is_offered_on_the_main_screen_until_it_is_answered()
    {
        Pointers.Click(UIHallMain.Instance.ObjQue);
        Frames(2);
        var page = UIQuestionnaire.Instance;
        Assert.Single(page.Awards.SceneNode.GetAllBelow<UIAwardItem>());
        foreach (var question in page.Content.SceneNode.GetAllBelow<UIQuestionnaireItem>())
        {
            Assert.False(page.SubmitBtn.Interactable);
            question.SceneNode.GetAllBelow<Toggle>().Last().Value = true;
            Frames(2);
        }
        Pointers.Click(page.SubmitBtn.SceneNode);
        Frames(5);
        Assert.Equal((false, false), (UIQuestionnaire.HasInstance, UIHallMain.Instance.ObjQue.ActiveSelf));
    }

    public override void Dispose()
    {
        HallState.Instance!.OnLeaveState();
        base.Dispose();
    }

    private static void Press(Key key)
    {
        Keyboard.Press(key);
        Frames(1);
        Keyboard.Release(key);
        Frames(2);
    }
}
